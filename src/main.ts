import { provideBrowserGlobalErrorListeners } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular';

import { AppRoot } from './app/shell/app-root';

// First comes what the page's own script has read meanwhile: then the home is drawn at once, and no empty
// screen before it.
setTimeout(() => {
  bootstrapApplication(AppRoot, {
    providers: [
      provideBrowserGlobalErrorListeners(),
      provideIonicAngular({
        mode: 'md',
        useSetInputAPI: true,
        // Texts reach an overlay through `Dialogs` and `Toasts` only, which let no outside markup act.
        innerHTMLTemplatesEnabled: true,
        swipeBackEnabled: false,
        // The phone's back button would close dialogs; see `BackButton`.
        hardwareBackButton: false,
      }),
    ],
  }).catch((error: unknown) => console.error(error));
});

import { ChangeDetectionStrategy, Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import {
  IonApp,
  IonContent,
  IonHeader,
  IonNav,
  IonToolbar,
  provideIonicAngular,
} from '@ionic/angular';

/** What no app on this stack can do without: a screen with a button, on a stack of screens. */
@Component({
  selector: 'page-empty',
  imports: [IonContent, IonHeader, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar><button aria-label="Menu">Menu</button></ion-toolbar>
    </ion-header>
    <ion-content />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class EmptyScreen {}

@Component({
  selector: 'app-root',
  imports: [IonApp, IonNav],
  template: `<ion-app><ion-nav [root]="screen" /></ion-app>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class EmptyRoot {
  protected readonly screen = EmptyScreen;
}

void bootstrapApplication(EmptyRoot, {
  providers: [provideIonicAngular({ mode: 'md', useSetInputAPI: true })],
});

import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'app.velmora.field',
  appName: 'Velmora',
  webDir: 'dist/phone',
  // A debug build would log each plugin call with its data: the password and the access token.
  loggingBehavior: 'none',
  plugins: {
    // The app takes the picture away itself, when its first screen stands.
    SplashScreen: { launchAutoHide: false },
    // Dark signs, also on a phone in dark mode: the app's bars are light.
    SystemBars: { style: 'LIGHT' },
  },
};

export default config;

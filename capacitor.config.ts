import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'app.velmora.field',
  appName: 'Velmora',
  webDir: 'dist/phone/browser',
  plugins: {
    // The app takes the picture away itself, when its first screen stands.
    SplashScreen: { launchAutoHide: false },
    // Dark signs, also on a phone in dark mode: the app's bars are light.
    SystemBars: { style: 'LIGHT' },
  },
};

export default config;

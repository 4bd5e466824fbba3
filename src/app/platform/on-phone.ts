import { Capacitor } from '@capacitor/core';

/** False in a browser, which then plays an Android phone. */
export const onPhone = Capacitor.isNativePlatform();

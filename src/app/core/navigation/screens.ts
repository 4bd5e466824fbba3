import type { Type } from '@angular/core';

import type { PasswordChangeResult } from '../../signin/password-change-result';
import type { PhoneVerificationParams } from '../../signin/phone-verification';

/** What a screen takes when it is opened, and what a dialog gives back when it is closed. */
interface Opened<Params extends object = object, Result = void> {
  params: Params;
  result: Result;
}

/**
 * All screens and dialogs by their class name. Screens open each other by these names, so that none
 * imports another: the parameters are the inputs of the screen's class.
 */
export interface Screens {
  StartupScreen: Opened;
  SignInScreen: Opened;
  MasterDataDownloadScreen: Opened<{ is_refresh?: number }>;
  ReSignInScreen: Opened;
  UserAccountScreen: Opened;
  PasswordChangeDialog: Opened<object, PasswordChangeResult>;
  PhoneVerificationScreen: Opened<{ data: PhoneVerificationParams }>;
  IndividualWorkHomeScreen: Opened;
  PosHomeScreen: Opened;
}

export type ScreenName = keyof Screens;

/** Each screen is a file of its own, fetched when it is first opened or in the background before. */
export const screens: { [Name in ScreenName]: () => Promise<Type<unknown>> } = {
  StartupScreen: () => import('../../signin/startup-screen').then((m) => m.StartupScreen),
  SignInScreen: () => import('../../signin/sign-in-screen').then((m) => m.SignInScreen),
  MasterDataDownloadScreen: () =>
    import('../../signin/master-data-download-screen').then((m) => m.MasterDataDownloadScreen),
  ReSignInScreen: () => import('../../signin/re-sign-in-screen').then((m) => m.ReSignInScreen),
  UserAccountScreen: () =>
    import('../../signin/user-account-screen').then((m) => m.UserAccountScreen),
  PasswordChangeDialog: () =>
    import('../../signin/password-change-dialog').then((m) => m.PasswordChangeDialog),
  PhoneVerificationScreen: () =>
    import('../../signin/phone-verification-screen').then((m) => m.PhoneVerificationScreen),
  IndividualWorkHomeScreen: () =>
    import('../../home/individual-work-home-screen').then((m) => m.IndividualWorkHomeScreen),
  PosHomeScreen: () => import('../../pos/pos-home-screen').then((m) => m.PosHomeScreen),
};

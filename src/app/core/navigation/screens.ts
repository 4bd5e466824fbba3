import type { Type } from '@angular/core';

/** What a screen takes when it is opened, and what a dialog gives back when it is closed. */
export interface Opened<Params extends object = object, Result = void> {
  params: Params;
  result: Result;
}

/**
 * The screens and dialogs by their class name. It is empty here: `src/app/screens.ts` adds the members, and
 * a program that does not include that file knows no screen.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Screens {}

export type ScreenName = keyof Screens;

/** Each screen is a file of its own, fetched when it is first opened or in the background before. */
export type ScreenLoaders = Record<ScreenName, () => Promise<Type<unknown>>>;

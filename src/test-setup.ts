import { afterAll } from 'vitest';

import { resetAppState } from './app/core/state/app-state';
import type {} from './app/screens';

// The spec files of one worker share the app's state: none may inherit what another has left in it.
afterAll(() => resetAppState());

// The page of the tests has no size, so nothing in it scrolls.
HTMLElement.prototype.scrollIntoView = () => {};

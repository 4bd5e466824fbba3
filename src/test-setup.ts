import { afterAll } from 'vitest';

import { resetAppState } from './app/core/state/app-state';
import type {} from './app/screens';

// The spec files of one worker share the app's state: none may inherit what another has left in it.
afterAll(() => resetAppState());

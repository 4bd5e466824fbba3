import { Injectable } from '@angular/core';

import { OpenPlace } from '../places/open-place';
import type { ShownTask } from './task-rows';

/** The task whose panel is open. */
@Injectable()
export class OpenTask extends OpenPlace<ShownTask> {
  override passGate(): Promise<boolean> {
    return this.gate.pass('short');
  }
}

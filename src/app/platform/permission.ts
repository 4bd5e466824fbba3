import { debugWorld } from './debug-world';
import { onPhone } from './on-phone';
import { phoneSettings } from './phone-settings';

/** The name of the failure after which only the phone's settings can still give the permission. */
export const refusedForGood = 'RefusedForGood';

/** The phone asks the user where it has to. Fails when the app may not use the camera or the microphone. */
export async function permit(permission: 'camera' | 'microphone'): Promise<void> {
  const { granted, asksAgain } = onPhone
    ? await phoneSettings.request({ permission })
    : { granted: !debugWorld().refused?.includes(permission), asksAgain: false };
  if (granted) return;
  const name = asksAgain ? 'NotAllowedError' : refusedForGood;
  throw { name, status: 0, message: `The ${permission} was refused.` };
}

import { ignoreSecondTap } from '../second-tap';

type Answered = Pick<
  HTMLIonModalElement | HTMLIonAlertElement | HTMLIonActionSheetElement,
  'onWillDismiss' | 'onDidDismiss'
>;

/**
 * What a dialog or an alert is closed with. To be called before it is shown: a quick tap answers while it still opens,
 * and who listens only then would wait for ever.
 */
export async function answerOf<T>(overlay: Answered): Promise<{ role?: string; data?: T }> {
  const [closes, closed] = [overlay.onWillDismiss(), overlay.onDidDismiss<T>()];
  await closes;
  ignoreSecondTap();
  return closed;
}

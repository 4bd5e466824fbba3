import type { LocationSettings } from '../../platform/location-settings';
import { failureOf } from '../failure';
import type { LocationServiceStatus } from '../state/app-state';

type Step = NonNullable<LocationServiceStatus['step_error']>;

/** What the user is told of each setting that is off. */
const advice: Record<Step, LocationServiceStatus> = {
  check_location_turn_on: {
    title: 'Location service are off',
    message:
      'Please enable Location Service to allow your location.For better accuracy, please turn on both ' +
      'GPS and WIFI location services and then set Mode location to "High accuracy".',
    button: 'GO TO LOCATION SERVICES',
    isGoTo: 'location_setting',
  },
  check_location_method: {
    title: 'Location Service Mode',
    message: 'Please set Mode location to "High accuracy", for better accuracy.',
    button: 'GO TO LOCATION SERVICES',
    isGoTo: 'location_setting',
  },
  check_wifi: {
    title: 'Wi-Fi are off',
    message: 'Please turn on Wi-Fi to better get your location.',
    button: 'GO TO Wi-Fi',
    isGoTo: 'wifi_setting',
  },
};

/** The phone does not ask for the permission any more. */
const refusedForGood: LocationServiceStatus = {
  title: 'Location permission',
  message: 'The app needs your precise location: please allow it under "Permissions".',
  button: 'GO TO SETTINGS',
  isGoTo: 'app_setting',
};

/** The questions to the phone in their order, with the setting that is off after a wrong answer. */
const questions = [
  ['isLocationAvailable', 'check_location_turn_on'],
  ['isGpsLocationEnabled', 'check_location_method'],
  ['getLocationMode', 'check_location_method'],
  ['isWifiAvailable', 'check_wifi'],
] as const;

/** Whether the app may use location. A user who is only now asked passes at the next try. */
export async function authorisation(settings: LocationSettings): Promise<LocationServiceStatus> {
  let question = 'isLocationAuthorized';
  try {
    if (await settings.isLocationAuthorized()) return { state: true };
    question = 'requestLocationAuthorization';
    const answer = await settings.requestLocationAuthorization();
    if (answer === 'DENIED_ALWAYS') return { state: false, error: 0, ...refusedForGood };
    return { state: false, error: 0, message: `${answer} (error:0 ${question})` };
  } catch (error) {
    return unanswered(question, error);
  }
}

/** Whether the phone's settings give an accurate position; the first one that is off ends the questions. */
export async function accuracy(settings: LocationSettings): Promise<LocationServiceStatus> {
  for (const [question, step_error] of questions) {
    try {
      const answer = await settings[question]();
      if (answer === true || answer === 'high_accuracy') continue;
      return { state: false, error: 1, step_error, ...advice[step_error] };
    } catch (error) {
      return unanswered(question, error);
    }
  }
  return { state: true };
}

function unanswered(question: string, error: unknown): LocationServiceStatus {
  return { state: false, error: 2, message: `${failureOf(error).message} (${question})` };
}

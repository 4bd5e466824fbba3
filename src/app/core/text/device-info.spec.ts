import { expect, it } from 'vitest';
import { funGetDeviceInfo } from './device-info';

it('sends every member in its order, empty where the phone tells nothing', () => {
  const phone = { serial: null, model: 'M1', extra: 'x', platform: 'Android' };
  expect(JSON.stringify(funGetDeviceInfo(phone))).toBe(
    '{"cordova":"","model":"M1","platform":"Android","uuid":"","version":"","manufacturer":"","serial":""}',
  );
  expect(new Set(Object.values(funGetDeviceInfo(undefined)))).toEqual(new Set(['']));
});

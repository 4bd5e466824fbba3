import type { AppStateFields } from '../state/app-state';
import type { StoredField } from './store-keys';

/** The way from a stored field of the state to what changes below it. */
export type StoredPath = readonly [StoredField, ...string[]];

/** The path itself, or what it should be: a name that is no member of what is before it does not compile. */
export type Checked<P extends StoredPath> =
  P extends Known<AppStateFields, P> ? P : Known<AppStateFields, P>;

/** What lies at the end of a path. */
export type ValueAt<P, T = AppStateFields> = P extends readonly [infer Name, ...infer Below]
  ? Name extends MemberOf<T>
    ? ValueAt<Below, NonNullable<T>[Name]>
    : never
  : T;

type Known<T, P> = P extends readonly [infer Name, ...infer Below]
  ? [Name] extends [MemberOf<T>]
    ? readonly [Name, ...Known<NonNullable<T>[Name], Below>]
    : readonly [MemberOf<T>, ...string[]]
  : readonly [];

type MemberOf<T> =
  NonNullable<T> extends infer Whole extends object ? Extract<keyof Whole, string> : never;

import { Directive, inject, input, TemplateRef } from '@angular/core';

interface RowContext<T> {
  $implicit: T;
  index: number;
}

/** Names the rows of an `EndlessList`, the member that tells them apart, and how one of them looks. */
@Directive({ selector: '[appRow][appRowOf]' })
export class ListRow<T> {
  readonly appRowOf = input.required<readonly T[]>();
  readonly appRowKey = input.required<keyof T>();
  readonly template = inject<TemplateRef<RowContext<T>>>(TemplateRef);

  static ngTemplateContextGuard<T>(_: ListRow<T>, context: unknown): context is RowContext<T> {
    return !!context;
  }
}

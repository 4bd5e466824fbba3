import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
} from '@angular/core';

interface Face {
  name: string;
  color: string;
  mouth: string;
}

const FACES: Record<string, Face> = {
  1: { name: 'Good', color: '#69be28', mouth: 'M7.5 14.5a5.5 5.5 0 0 0 10 0' },
  2: { name: 'Bad', color: '#ff0d01', mouth: 'M7.5 18a5.5 5.5 0 0 1 10 0' },
};
const NEUTRAL: Face = { name: 'No answer', color: '#ccc', mouth: 'M8 16.5h9' };

/**
 * The face of a feedback rating: 1 smiles in green, 2 frowns in red; nothing for any other value. Where the
 * rating is given it is `large`, and looks on in grey as long as there is none.
 */
@Component({
  selector: 'app-rating-face-icon',
  template: `
    @if (face(); as face) {
      <svg
        viewBox="0 0 25 25"
        role="img"
        [attr.width]="large() ? 60 : 25"
        [attr.aria-label]="face.name"
        [attr.stroke]="face.color"
      >
        <circle cx="12.5" cy="12.5" r="11.5" />
        <path [attr.d]="'M8.5 8.5v1.5M16.5 8.5v1.5' + face.mouth" />
      </svg>
    }
  `,
  styles: `
    svg {
      display: block;
      fill: none;
      stroke-width: 2;
      stroke-linecap: round;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RatingFaceIcon {
  readonly rating = input.required<number | string | null | undefined>();
  readonly large = input(false, { transform: booleanAttribute });
  protected readonly face = computed(
    () => FACES[String(this.rating())] ?? (this.large() ? NEUTRAL : undefined),
  );
}

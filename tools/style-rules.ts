/**
 * The rules for style sheets, as part of ESLint: letters, gaps, corners and colours come from the theme.
 * They cover the files and the `styles` of components.
 */
import type { ESLint, Linter, Rule } from 'eslint';
import { readFileSync } from 'node:fs';

const theme = readFileSync(new URL('../src/theme.css', import.meta.url), 'utf8');
const known = new Set(theme.match(/--app-[\w-]+(?=:)/g));

interface Fault {
  index: number;
  message: string;
}

const colorCode =
  /#[\da-f]{3,8}\b|\b(rgb|hsl|hwb|lab|lch|oklab|oklch)a?\(|(?<![\w/-])(white|black|gr[ae]y|red|green|blue|yellow|orange)(?![\w-])/i;

const rules: { properties: RegExp; isRight: (value: string) => boolean; message: string }[] = [
  {
    properties: /^font(-size)?$/,
    isRight: (value) => /^(inherit|var\(--app-text(-\w+)?\))$/.test(value),
    message: 'A size of letters is one of the theme: var(--app-text…).',
  },
  {
    properties: /^((row-|column-)?gap|(margin|padding)(-.+)?)$/,
    isRight: hasNoLength,
    message: 'A gap is one of the theme: var(--app-gap…).',
  },
  {
    properties: /^border(-.+)?-radius$/,
    isRight: hasNoLength,
    message: 'A corner is one of the theme: var(--app-corner…), or 50% for a circle.',
  },
  {
    properties: /./,
    isRight: (value) => !colorCode.test(value),
    message: 'A colour is one of the theme.',
  },
  {
    properties: /./,
    isRight: (value) => (value.match(/--app-[\w-]+/g) ?? []).every((name) => known.has(name)),
    message: 'The theme has no such name.',
  },
];

function hasNoLength(value: string): boolean {
  return !/[1-9][\d.]*(px|r?em|v[wh])\b/.test(value);
}

function faultsOf(styles: string): Fault[] {
  const code = styles.replace(/\/\*.*?\*\//gs, (comment) => ' '.repeat(comment.length));
  return [...code.matchAll(/(?<=[{;]\s*)([\w-]+)\s*:\s*([^;{}]+)(?=[;}])/g)].flatMap((found) =>
    rules
      .filter(({ properties, isRight }) => properties.test(found[1]) && !isRight(found[2].trim()))
      .map(({ message }) => ({ index: found.index, message })),
  );
}

/** Of the file that is being checked: ESLint checks one after the other. */
let faults: Linter.LintMessage[] = [];

const files: Linter.Processor = {
  meta: { name: 'style-sheets' },
  preprocess(text) {
    faults = faultsOf(text).map(({ index, message }): Linter.LintMessage => {
      const before = text.slice(0, index).split('\n');
      const column = before.at(-1)!.length + 1;
      return { ruleId: 'look/theme', severity: 2, message, line: before.length, column };
    });
    return [];
  },
  postprocess: () => faults,
};

const inline: Rule.RuleModule = {
  create: (context) => ({
    'Property[key.name="styles"] TemplateElement'(node: { range: [number, number] }) {
      const start = node.range[0];
      for (const { index, message } of faultsOf(
        context.sourceCode.getText().slice(...node.range),
      )) {
        context.report({ message, loc: context.sourceCode.getLocFromIndex(start + index) });
      }
    },
  }),
};

export const look: ESLint.Plugin = { processors: { files }, rules: { theme: inline } };

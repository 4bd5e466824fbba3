/**
 * What a browser shows in place of something that only a phone does. It is a modal dialog of the
 * browser itself, so it lies above every overlay of the app. Resolves when it is closed.
 */
export function showPhonePanel(title: string, text: string, ...content: Node[]): Promise<void> {
  const panel = element('dialog', {
    width: 'min(88vw, 22rem)',
    maxHeight: '85vh',
    boxSizing: 'border-box',
    padding: '1.25rem',
    border: '0',
    borderRadius: '0.75rem',
    boxShadow: '0 0.5rem 2rem #0006',
    color: '#1f2933',
    background: '#fff',
    font: '1rem/1.45 system-ui, sans-serif',
  });
  panel.setAttribute('aria-label', title);
  const heading = element('h2', { margin: '0 0 0.5rem', fontSize: '1.1rem' }, title);
  const message = element('p', { margin: '0 0 1rem' }, text);
  const close = panelButton('Close', '#0b5a54', '#e3f3f1');
  close.addEventListener('click', () => panel.close());
  panel.append(heading, message, ...content, close);
  document.body.append(panel);
  panel.showModal();
  return new Promise((resolve) => {
    panel.addEventListener('close', () => {
      panel.remove();
      resolve();
    });
  });
}

export function panelButton(
  caption: string,
  color = '#fff',
  background = '#0f766e',
): HTMLButtonElement {
  const button = element(
    'button',
    {
      display: 'block',
      width: '100%',
      minHeight: '2.75rem',
      marginTop: '1rem',
      border: '0',
      borderRadius: '0.5rem',
      color,
      background,
      font: 'inherit',
      fontWeight: '600',
    },
    caption,
  );
  button.type = 'button';
  return button;
}

export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  style: Partial<CSSStyleDeclaration>,
  text = '',
): HTMLElementTagNameMap[Tag] {
  const created = document.createElement(tag);
  Object.assign(created.style, style);
  created.textContent = text;
  return created;
}

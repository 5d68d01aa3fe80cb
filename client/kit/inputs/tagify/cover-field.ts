const shared = ['aria-label', 'aria-labelledby', 'aria-describedby', 'aria-invalid', 'hidden'];

/**
 * Lets an editing surface stand for a field, which stays in the page for its form and its label. The surface goes by
 * the field's name and state and, if asked to, wears its classes. Ends when the returned function is called.
 */
export function coverField(field: HTMLTextAreaElement, surface: HTMLElement, copyClasses: boolean): () => void {
  const label = Array.from(field.labels, ({ textContent }) => textContent.trim()).join(' ');
  const focusSurface = () => surface.focus();
  let worn: string[] = [];

  const follow = () => {
    const { disabled, placeholder, readOnly } = field;
    for (const name of shared) set(name, field.getAttribute(name));
    if (!field.ariaLabel && !field.hasAttribute('aria-labelledby')) set('aria-label', label || placeholder || null);
    set('aria-disabled', disabled ? 'true' : null);
    set('aria-readonly', readOnly ? 'true' : null);
    set('data-placeholder', placeholder);
    set('contenteditable', disabled || readOnly ? 'false' : 'plaintext-only');
    if (!copyClasses) return;
    surface.classList.remove(...worn);
    worn = [...field.classList].filter((name) => !/^(ng|cdk)-|^vlm-tagify-field$/.test(name));
    surface.classList.add(...worn);
  };
  const set = (name: string, value: string | null) => {
    if (value === null) surface.removeAttribute(name);
    else surface.setAttribute(name, value);
  };

  surface.tabIndex = field.tabIndex;
  surface.style.setProperty('--rows', String(field.rows));
  if (copyClasses) {
    // Styles of a component reach only elements that carry its mark.
    for (const name of field.getAttributeNames()) if (name.startsWith('_ngcontent')) surface.setAttribute(name, '');
  }
  follow();
  const observer = new MutationObserver(follow);
  observer.observe(field, { attributes: true });

  field.classList.add('vlm-tagify-field');
  field.tabIndex = -1;
  field.ariaHidden = 'true';
  field.addEventListener('focus', focusSurface);
  field.before(surface);
  if (document.activeElement === field) focusSurface();
  return () => {
    observer.disconnect();
    surface.remove();
  };
}

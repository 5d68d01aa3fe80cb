/*
 * Builds small HTML pages as strings and wraps them in a `Reply` whose own content type keeps the
 * server from turning them into JSON. Titles, notes and labels are escaped here, but `page`
 * inserts its content as it stands, so callers must pass finished HTML.
 */
import { Reply } from './router.ts';

export const escaped = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** A small page of an outside service that is played on this machine, or one that contacts open. */
export function page(title: string, content: string, color: string | null): Reply {
  // Six hex digits count with or without `#`; null or a short form such as `#fff` gives the
  // default.
  const brand = /^#?([\da-f]{6})$/i.exec(color ?? '')?.[1] ?? '00596b';
  const html = `<!doctype html><html lang="en"><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>${escaped(title)}</title>
<style>body{font:16px/1.5 system-ui;margin:2rem auto;padding:0 1rem;max-width:22rem}h1{border-bottom:4px solid #${brand}}
button{font:inherit;padding:.75rem 1.5rem;border:0;border-radius:6px;background:#${brand};color:#fff}
b{font-size:2rem}textarea{box-sizing:border-box;width:100%}</style><h1>${escaped(title)}</h1>${content}</html>`;
  return new Reply(html, { 'Content-Type': 'text/html; charset=utf-8' });
}

export const note = (text: string) => `<p>${escaped(text)}</p>`;
/**
 * Without an action, the form posts to the address it was opened at.
 */
export const form = (label: string) => `<form method="post"><button>${escaped(label)}</button></form>`;

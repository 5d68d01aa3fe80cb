import { VlmDialog3Body } from './vlm-dialog3-body';
import { VlmDialog3DestructiveFooter } from './vlm-dialog3-destructive-footer';
import { VlmDialog3Footer } from './vlm-dialog3-footer';
import { VlmDialog3Header } from './vlm-dialog3-header';

/** What dialogs are built of. */
export const dialogParts = [VlmDialog3Header, VlmDialog3Body, VlmDialog3Footer, VlmDialog3DestructiveFooter] as const;

// The compiler looks for them beside the list where that is imported by its full name.
export { VlmDialog3Body, VlmDialog3DestructiveFooter, VlmDialog3Footer, VlmDialog3Header };

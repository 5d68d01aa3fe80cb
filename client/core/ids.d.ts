// Known everywhere, as `number` is, since most records and requests have one of them. Any number will do for each, but
// none of them for another.

type ContactId = number & { readonly idOf?: 'contact' };
/** The conversation with a contact: sending, locks and events go by it. */
type CustomerId = number & { readonly idOf?: 'customer' };
/** A dashboard. */
type LocationId = number & { readonly idOf?: 'location' };

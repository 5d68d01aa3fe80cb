/** How often a message is loaded anew as long as its page is open. */
export const pollingIntervalTime = 120_000;

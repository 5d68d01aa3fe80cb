/**
 * Lets all that has begun take effect, files that load late included. It goes by turns: on a busy machine one longer wait
 * is over before the steps that follow from one another are.
 */
export async function settled(): Promise<void> {
  for (let turn = 0; turn < 5; turn++) {
    await vi.dynamicImportSettled();
    await new Promise((resolve) => setTimeout(resolve, 4));
  }
}

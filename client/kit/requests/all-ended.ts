/** Like `Promise.all`, but when it fails all have ended, so that another try doesn't run beside the first. */
export async function allEnded<T>(requests: readonly Promise<T>[]): Promise<T[]> {
  await Promise.allSettled(requests);
  return Promise.all(requests);
}

/**
 * Names what is sent: another try for the same, whose answer was lost, has the same name, and the server sends it once.
 * Only for what is wanted beside the first when it differs, such as a copy for somebody else. What a second try may
 * correct has one identifier for all of its tries.
 */
export function identifiers(): (content: object) => string {
  const known = new Map<string, string>();
  return (content) => {
    const key = JSON.stringify(content);
    const identifier = known.get(key) ?? crypto.randomUUID();
    known.set(key, identifier);
    return identifier;
  };
}

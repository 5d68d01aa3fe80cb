/** Names what is sent: another try for the same, whose answer was lost, has the same name, and the server sends it once. */
export function identifiers(): (content: object) => string {
  const known = new Map<string, string>();
  return (content) => {
    const key = JSON.stringify(content);
    const identifier = known.get(key) ?? crypto.randomUUID();
    known.set(key, identifier);
    return identifier;
  };
}

/** Rejects when there is no good answer. The reason names no address: some carry a login's token. */
export async function getText(url: string): Promise<string> {
  const response = await fetch(url).catch(() => undefined);
  if (!response?.ok) throw new Error(response ? `The server answered with status ${response.status}` : 'No answer');
  return response.text();
}

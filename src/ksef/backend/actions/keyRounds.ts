const ENCRYPTED = /-----BEGIN ENCRYPTED PRIVATE KEY-----([^-]*)/g
const [WHOLE_NUMBER, SEQUENCE] = [0x02, 0x30]

/** The whole numbers in a DER structure: of an encrypted key, how often the password is worked over, and a few small ones. */
function numbersIn(der: Buffer): bigint[] {
  const found: bigint[] = []
  for (let at = 0; at + 2 <= der.length;) {
    const [kind, short] = [der[at]!, der[at + 1]!]
    const lengthBytes = short < 0x80 ? 0 : short - 0x80
    const start = at + 2 + lengthBytes
    if (lengthBytes > 4 || start > der.length) break
    const length = lengthBytes ? der.readUIntBE(at + 2, lengthBytes) : short
    const content = der.subarray(start, start + length)
    if (kind === SEQUENCE) found.push(...numbersIn(content))
    if (kind === WHOLE_NUMBER) found.push(BigInt(`0x${content.toString('hex') || '0'}`))
    at = start + length
  }
  return found
}

/** Programs write some thousand rounds. A key that asks for millions takes minutes to open, and each sign-in opens it. */
export const MOST_ROUNDS = 1_000_000

export const hasTooManyRounds = (pem: string): boolean =>
  [...pem.matchAll(ENCRYPTED)].some(([, text]) =>
    numbersIn(Buffer.from(text!, 'base64')).some((number) => number > MOST_ROUNDS),
  )

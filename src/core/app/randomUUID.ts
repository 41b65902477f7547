const digit = (pattern: string) =>
  (Number(pattern) ^ (crypto.getRandomValues(new Uint8Array(1))[0]! & (15 >> (Number(pattern) / 4)))).toString(16)

// browsers keep this one from pages that were not served safely, as when a till reaches the restaurant's own server by http
if (!('randomUUID' in crypto))
  Object.assign(crypto, {
    randomUUID: () => '10000000-1000-4000-8000-100000000000'.replace(/[018]/g, digit),
  })

export {}

/** Somebody looks at a picture and then works on it: it is decoded once, but does not fill a phone's memory for long. */
const KEPT_FOR_MS = 60_000

let kept: { file: File; picture: ImageBitmap; timer: ReturnType<typeof setTimeout> } | null = null

/** A worker gets a copy of the file each time. */
const isSame = (one: File, other: Blob) =>
  other instanceof File && one.name === other.name && one.size === other.size && one.lastModified === other.lastModified

function takeKept(): { file: File; picture: ImageBitmap } | null {
  const taken = kept
  clearTimeout(taken?.timer)
  kept = null
  return taken
}

function keep(file: File, picture: ImageBitmap): void {
  takeKept()?.picture.close()
  kept = { file, picture, timer: setTimeout(() => takeKept()?.picture.close(), KEPT_FOR_MS) }
}

async function decode(file: Blob): Promise<ImageBitmap> {
  const before = takeKept()
  if (before && isSame(before.file, file)) return before.picture
  before?.picture.close()
  return createImageBitmap(file).catch(() => {
    throw new Error('Nie udało się załadować obrazu')
  })
}

/** Hands over the picture upright, as it was taken, and lets go of its memory afterwards, or when it is not asked for again. */
export async function withPicture<Result>(
  file: Blob,
  work: (picture: ImageBitmap) => Promise<Result>,
  { isNeededAgain = false } = {},
): Promise<Result> {
  const picture = await decode(file)
  try {
    return await work(picture)
  } finally {
    if (isNeededAgain && file instanceof File) keep(file, picture)
    else picture.close()
  }
}

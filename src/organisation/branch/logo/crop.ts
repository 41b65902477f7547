export interface Rectangle {
  x: number
  y: number
  width: number
  height: number
}

export interface Framing {
  /** width by height */
  aspect: number
  /** 1 shows as much of the picture as the frame can hold */
  zoom: number
  /** the middle of the frame, as shares of the picture */
  middle: { x: number; y: number }
}

type Size = Pick<Rectangle, 'width' | 'height'>

/** What the frame shows, in the picture's own pixels; it never leaves the picture. */
export function framed(picture: Size, { aspect, zoom, middle }: Framing): Rectangle {
  const width = Math.min(picture.width, picture.height * aspect) / zoom
  const height = width / aspect
  const begin = (share: number, whole: number, part: number) =>
    Math.min(whole - part, Math.max(0, share * whole - part / 2))
  return { x: begin(middle.x, picture.width, width), y: begin(middle.y, picture.height, height), width, height }
}

/** The part of the picture as a PNG of its own size. */
export async function cropImageToPng(picture: HTMLImageElement, part: Rectangle): Promise<Blob> {
  const [width, height] = [Math.max(1, Math.round(part.width)), Math.max(1, Math.round(part.height))]
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  canvas.getContext('2d')?.drawImage(picture, part.x, part.y, part.width, part.height, 0, 0, width, height)
  return new Promise((resolve, reject) =>
    canvas.toBlob((blob) => (blob ? resolve(blob) : reject(new Error('Canvas toBlob failed'))), 'image/png'),
  )
}

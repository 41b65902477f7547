/*
 * Lets the user pick one picture through a file input that is never put on the page, and returns
 * it as base64 text with its format. Cancelling or a failed read rejects the promise.
 */
import type { Camera } from '../../src/core/native/plugins'

function choosePicture(): Promise<File> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = 'image/*'
  input.capture = 'environment'
  return new Promise((resolve, reject) => {
    input.addEventListener('change', () => resolve(input.files![0]!))
    input.addEventListener('cancel', () => reject(new Error('No picture was chosen')))
    input.click()
  })
}

function readAsUrl(file: File): Promise<string> {
  const reader = new FileReader()
  return new Promise((resolve, reject) => {
    reader.addEventListener('load', () => resolve(reader.result as string))
    reader.addEventListener('error', () => reject(reader.error!))
    reader.readAsDataURL(file)
  })
}

/** On a phone the browser offers its camera, elsewhere the files. */
const camera: Camera = {
  async getPhoto() {
    const file = await choosePicture()
    // A PNG reads as "data:image/png;base64,…", so everything up to the comma is cut off.
    return { format: file.type.replace('image/', ''), base64String: (await readAsUrl(file)).replace(/^.*,/, '') }
  },
}

export default camera

import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { openContent } from '#backend/files/disk'
import { objectsOf } from '#backend/files/store'
import { refuse } from '#backend/functions/serverFunction'
import { type Aggregator, largestPicture } from './aggregator'
import type { MenuLink } from './menuOf'

/** The file behind the address of a dish's picture, when it is one of the organisation's own. */
function ownPicture(address: string, organization: string): string | null {
  const [, path] = /\/storage\/v1\/object\/public\/product-media\/([^?#]+)/.exec(address) ?? []
  if (!path) return null
  try {
    const plain = decodeURIComponent(path)
    return plain.startsWith(`${organization}/`) ? plain : null
  } catch {
    return null
  }
}

/** Hands a stored picture to the aggregator and gives its id there. Other addresses are never opened. */
export async function sendPicture(backend: Backend, link: MenuLink, aggregator: Aggregator, address: string) {
  const path = ownPicture(String(address), link.organization_id)
  const [file] = path
    ? await backend.database.run<{ content: string; size: number; type: string }>(
        service,
        `select content, size::float8 as size, type from ${objectsOf('product-media')} where path = $1`,
        [path],
      )
    : []
  if (!file) return refuse('Nie ma takiego zdjęcia. Dodaj je jeszcze raz')
  if (file.size > largestPicture) {
    const megabytes = (file.size / largestPicture).toFixed(1).replace('.', ',')
    return refuse(`zdjęcie ma ${megabytes} MB, a platformy przyjmują najwyżej 1 MB`)
  }
  const handle = await openContent(backend.settings, file.content)
  const picture = await handle.readFile().finally(() => handle.close())
  return aggregator.putPicture(picture, file.type)
}

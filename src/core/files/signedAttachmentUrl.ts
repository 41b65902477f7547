import { backendClient } from '@/core/client/backendClient'

const SIGNED_SECONDS = 3600

/** For an hour, the address of a file of which a row keeps `bucket/path`; null when it is not there. */
export async function getSignedAttachmentUrl(reference: string): Promise<string | null> {
  const slash = reference.indexOf('/')
  const files = backendClient.files(reference.slice(0, slash))
  return (await files.signedUrl(reference.slice(slash + 1), SIGNED_SECONDS)).data
}

/*
 * Stores, replaces and removes the logo of a branch and supplies an address for its preview. The
 * file lies in a bucket and the branch record holds its path, so each change touches both: a new
 * file is uploaded first, then the record is written, and the old file goes last. Thus the record
 * doesn't point to a file that is yet to come or already deleted. Afterwards the cached branch is
 * fetched again.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { compressImage, removeStorageFiles } from '@/core/files'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { BranchRecord } from '../record'

const BUCKET = 'branch-logos'
/**
 * Such long caching works because each upload gets a path with its time in it; a changed logo has
 * a new address.
 */
const YEAR_SECONDS = 31_536_000

/** The record names the bucket too, older ones only the path in it. */
const pathIn = (stored: string) => (stored.startsWith(`${BUCKET}/`) ? stored.slice(BUCKET.length + 1) : stored)

type Place = Pick<BranchRecord, 'id' | 'organization_id' | 'logo_url'>
/**
 * The closing slash matters for the prefix test in removeFile: without it, an id that merely
 * begins with this one would match too.
 */
const folderOf = ({ organization_id, id }: Place) => `${organization_id}/${id}/`

const write = ({ id, organization_id }: Place, logo_url: string | null) =>
  fetchData(backendClient.from('branches').update({ logo_url }).eq('id', id).eq('organization_id', organization_id))

/** A copied branch begins with the logo of its source: the file stays for as long as one of them shows it. */
async function removeFile(branch: Place): Promise<void> {
  const { logo_url, organization_id } = branch
  // A branch deletes only from its own folder. A copy whose logo still lies in the folder of its
  // source leaves that file alone.
  if (!logo_url || !pathIn(logo_url).startsWith(folderOf(branch))) return
  try {
    // Has to run after write: by then this branch no longer holds the old path, so a row found
    // here belongs to another branch. The argument branch still carries the old path.
    const others = await fetchRows(
      backendClient
        .from('branches')
        .select(['id'])
        .eq('organization_id', organization_id)
        .eq('logo_url', logo_url)
        .limit(1),
    )
    if (others.length === 0) await removeStorageFiles(BUCKET, [pathIn(logo_url)])
  } catch (error) {
    // The record is already right at this point, so a failed clean-up is only logged and the
    // change still counts as done.
    console.warn('The old logo stays:', error)
  }
}

async function uploadBranchLogo(branch: Place, image: Blob): Promise<void> {
  const extension = image.type === 'image/png' ? 'png' : 'jpg'
  const file = await compressImage(new File([image], `logo.${extension}`, { type: image.type || 'image/png' }))
  // The ending follows the compressed file, whose type may differ from that of the image passed
  // in.
  const path = `${folderOf(branch)}logo-${Date.now()}.${file.type === 'image/png' ? 'png' : 'jpg'}`
  await fetchData(backendClient.files(BUCKET).upload(path, file, { cacheSeconds: YEAR_SECONDS, overwrite: true }))
  // If the upload throws, this is not reached and the branch keeps its former logo.
  await write(branch, `${BUCKET}/${path}`)
  await removeFile(branch)
}

async function removeBranchLogo(branch: Place): Promise<void> {
  await write(branch, null)
  await removeFile(branch)
}

/** The logo on the branch's invoices; a new one is stored at once. */
export function useBranchLogo(branch: BranchRecord) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  // Both mutations wait for this, so they stay pending until the branch has been fetched again,
  // and the message comes after that.
  const renew = () => queryClient.invalidateQueries({ queryKey: ['branch', branch.id] })
  const { logo_url } = branch

  // The path is part of the key, so a new logo gets its own entry instead of the old address. An
  // address is reused for 50 minutes before it counts as stale.
  const preview = useQuery({
    queryKey: ['branch-logo', logo_url],
    queryFn: () => fetchData(backendClient.files(BUCKET).signedUrl(pathIn(logo_url!), 3600)),
    enabled: Boolean(logo_url),
    staleTime: 50 * 60_000,
  })
  const upload = useMutation({
    mutationFn: (image: Blob) => uploadBranchLogo(branch, image),
    onSuccess: async () => {
      await renew()
      notify.success(t('branchLogo.saved'))
    },
    onError: (error) => notify.error(failureText(error) || t('branchLogo.notSaved')),
  })
  const remove = useMutation({
    mutationFn: () => removeBranchLogo(branch),
    onSuccess: async () => {
      await renew()
      notify.success(t('branchLogo.removed'))
    },
    onError: () => notify.error(t('branchLogo.notRemoved')),
  })
  return { preview: logo_url ? preview.data : undefined, upload, remove }
}

import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { compressImage, smallEnough } from '@/core/files'
import { consumeRestoredPhoto, PICKPHOTO_RESTORED_EVENT } from '@/core/native'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

const BUCKET = 'daily-reports'
const MOST_MB = 10
const YEAR_SECONDS = 31_536_000
/** A photo that was taken while the shell had ended the page comes back under a key that begins like this. */
export const PHOTO_KEY = 'dailyreport:'

export type AttachmentType = Row<'daily_report_attachments'>['attachment_type']
export type Attachment = Row<'daily_report_attachments'>
export interface PendingAttachment {
  type: AttachmentType
  file: File
}

const isAttachable = ({ type }: File) => type.startsWith('image/') || type === 'application/pdf'

async function store(organization: string, report: string, { type, file }: PendingAttachment): Promise<void> {
  const smaller = await compressImage(file)
  const path = `${organization}/${report}/${type}/${Date.now()}.${smaller.name.split('.').at(-1)}`
  await fetchData(backendClient.files(BUCKET).upload(path, smaller, { cacheSeconds: YEAR_SECONDS }))
  const { error } = await backendClient.from('daily_report_attachments').insert({
    daily_report_id: report,
    attachment_type: type,
    file_name: smaller.name,
    file_path: path,
    file_size: smaller.size,
    mime_type: smaller.type,
  })
  if (!error) return
  // without an answer the report may have it
  if (error.status !== 0) await backendClient.files(BUCKET).remove([path])
  throw error
}

/** The scans of a report. Those picked before it has a row wait for it. */
export function useAttachments(reportId: string, isStored: boolean, begin: () => void) {
  const { t } = useLanguage()
  const organization = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  const queryKey = ['daily-report-attachments', reportId]
  const { data: stored = [] } = useQuery({
    queryKey,
    queryFn: () =>
      fetchRows(
        backendClient.from('daily_report_attachments').select().eq('daily_report_id', reportId).order('created_at'),
      ),
    enabled: isStored,
  })
  const [pending, setPending] = useState<PendingAttachment[]>([])
  const waiting = useRef(pending)
  const update = (change: (now: PendingAttachment[]) => PendingAttachment[]) => {
    waiting.current = change(waiting.current)
    setPending(waiting.current)
  }
  const running = useRef(new Map<PendingAttachment, Promise<boolean>>())
  const [failed, setFailed] = useState<PendingAttachment[]>([])

  const upload = (attachment: PendingAttachment): Promise<boolean> => {
    const known = running.current.get(attachment)
    if (known) return known
    setFailed((now) => now.filter((one) => one !== attachment))
    const work = store(organization!, reportId, attachment)
      .then(async () => {
        await queryClient.invalidateQueries({ queryKey })
        update((now) => now.filter((one) => one !== attachment))
        return true
      })
      .catch((error: unknown) => {
        console.error('A scan of the daily report was not stored:', error)
        setFailed((now) => [...now, attachment])
        return false
      })
      .finally(() => running.current.delete(attachment))
    running.current.set(attachment, work)
    return work
  }

  /** Stores what waits and gives the names of the files that were not stored; these go on waiting. */
  const uploadPendingAttachments = async (): Promise<string[]> => {
    const files = waiting.current
    const done = await Promise.all(files.map(upload))
    return files.filter((_, place) => !done[place]).map(({ file }) => file.name)
  }

  const add = async (type: AttachmentType, chosen: File) => {
    if (!isAttachable(chosen)) return void notify.error(t('dailyReports.onlyImagesOrPdf'))
    const file = await smallEnough(chosen, MOST_MB, () => t('dailyReports.fileTooLarge'))
    if (!file) return
    const attachment = { type, file }
    update((now) => [...now.filter((one) => isStored || one.type !== type), attachment])
    if (!isStored) return begin()
    await uploadNow(attachment)
  }
  const uploadNow = async (attachment: PendingAttachment) => {
    if (await upload(attachment)) notify.success(t('dailyReports.photoUploaded'))
    else notify.error(`${t('common.error')}: ${t('dailyReports.scanFailed')}`)
  }

  const storeWaiting = useEffectEvent(() => void uploadPendingAttachments())
  useEffect(() => {
    if (isStored) storeWaiting()
  }, [isStored])

  const takeRestored = useEffectEvent(() => {
    const photo = consumeRestoredPhoto(PHOTO_KEY)
    if (photo) void add(photo.key.slice(PHOTO_KEY.length) as AttachmentType, photo.file)
  })
  useEffect(() => {
    takeRestored()
    window.addEventListener(PICKPHOTO_RESTORED_EVENT, takeRestored)
    return () => window.removeEventListener(PICKPHOTO_RESTORED_EVENT, takeRestored)
  }, [])

  return {
    stored,
    pending,
    /** Whether the report has a row, so that scans are stored at once. */
    isStored,
    add,
    uploadPendingAttachments,
    failed,
    retry: uploadNow,
    forget: (attachment: PendingAttachment) => update((now) => now.filter((one) => one !== attachment)),
    remove: async ({ id, file_path }: Attachment) => {
      try {
        await fetchData(backendClient.from('daily_report_attachments').delete().eq('id', id))
        await backendClient.files(BUCKET).remove([file_path])
        notify.success(t('dailyReports.photoDeleted'))
      } catch (error) {
        console.error('A scan of the daily report was not deleted:', error)
        notify.error(t('common.error'))
      }
      await queryClient.invalidateQueries({ queryKey })
    },
  }
}
export type Attachments = ReturnType<typeof useAttachments>

/** Where a stored picture can be seen for an hour. */
export const useAttachmentAddress = ({ file_path, mime_type }: Attachment) =>
  useQuery({
    queryKey: ['daily-report-file', file_path],
    queryFn: () => fetchData(backendClient.files(BUCKET).signedUrl(file_path, 3600)),
    enabled: Boolean(mime_type?.startsWith('image/')),
    staleTime: 50 * 60_000,
  }).data

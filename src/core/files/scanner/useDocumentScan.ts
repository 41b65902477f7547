/*
 * Holds the state of a scan in two hooks: the corners, which start from detection and can then be
 * set by the caller, and the settings with the preview they lead to. Both hand the picture work to
 * `inWorker` and ignore answers that arrive after their inputs changed or the component went away.
 */
import { useEffect, useState } from 'react'
import { inWorker } from '../pictures/inWorker'
import { loadImage } from '../pictures/loadImage'
import { DEFAULT_SCAN_SETTINGS } from './enhance'
import { defaultCorners, type DocumentCorners } from './outline'

const PREVIEW_DELAY_MS = 200

async function findCornersOf(file: File): Promise<DocumentCorners> {
  // A failed detection still gives corners as long as the picture loads. When loading fails too,
  // the promise rejects and `useCorners` reports `unreadable`.
  try {
    return await inWorker('detectDocumentCorners', file)
  } catch (error) {
    console.warn('Auto-detection failed:', error)
    const { naturalWidth: width, naturalHeight: height } = await loadImage(file)
    return defaultCorners({ width, height })
  }
}

/** The corners of one picture: found, then moved by hand. */
export function useCorners(file: File) {
  const [corners, setCorners] = useState<DocumentCorners | null>(null)
  const [state, setState] = useState<'detecting' | 'found' | 'unreadable'>('detecting')
  useEffect(() => {
    let isCurrent = true
    findCornersOf(file).then(
      (found) => {
        if (!isCurrent) return
        setCorners(found)
        setState('found')
      },
      () => isCurrent && setState('unreadable'),
    )
    return () => {
      isCurrent = false
    }
  }, [file])
  return { corners, setCorners, state }
}

/** The straightened picture as its settings make it, drawn anew when they have rested for a moment. */
export function useEnhancement(cropped: File | null, isShown: boolean) {
  const [settings, setSettings] = useState(DEFAULT_SCAN_SETTINGS)
  const [preview, setPreview] = useState<Blob | null>(null)
  const [isBusy, setIsBusy] = useState(false)
  useEffect(() => {
    if (!cropped || !isShown) return
    let isCurrent = true
    const timer = setTimeout(async () => {
      setIsBusy(true)
      try {
        const next = await inWorker('renderScanPreview', cropped, settings)
        if (isCurrent) setPreview(next)
      } catch (error) {
        console.error('Scan preview error:', error)
      }
      // An outdated run must not touch the flag: its cleanup has already cleared it, and by now it
      // may belong to the run that followed.
      if (isCurrent) setIsBusy(false)
    }, PREVIEW_DELAY_MS)
    return () => {
      isCurrent = false
      // Drops a run that has not started, so several changes within 200 ms lead to one rendering.
      clearTimeout(timer)
      setIsBusy(false)
    }
  }, [cropped, isShown, settings])
  return { settings, setSettings, preview, isBusy }
}

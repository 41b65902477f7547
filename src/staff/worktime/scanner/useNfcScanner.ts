/*
 * Runs tag reads one at a time and turns their outcome into state, a returned number or a toast.
 * The abort controller in `running` is what ties the parts together: a new scan, `stopScan` and
 * unmounting all abort through it.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { getPlatform } from '@/core/native'
import { translate } from '@/core/texts'
import { useToast } from '@/core/ui'
import { canReadTags, readTag } from './readTag'

interface Reading {
  serialNumber: string
  message: string
}

/** Reads the numbers of tags that are held to this device, one with each scan. */
export function useNfcScanner() {
  const { toast } = useToast()
  // Stays false until `canReadTags` has answered; a scan asked for before that ends with the toast
  // and null.
  const [isSupported, setIsSupported] = useState(false)
  const [isScanning, setIsScanning] = useState(false)
  const [lastReading, setLastReading] = useState<Reading | null>(null)
  const running = useRef<AbortController>(undefined)

  useEffect(() => {
    void canReadTags().then(setIsSupported)
    return () => running.current?.abort()
  }, [])

  /** The tag's number; null when none was read, and the user knows why. */
  const startScan = async (): Promise<string | null> => {
    if (!isSupported) {
      const description = translate('nfc.deviceNotSupported')
      toast({ title: translate('nfc.unavailable'), description, variant: 'destructive' })
      return null
    }
    running.current?.abort()
    const own = new AbortController()
    running.current = own
    setIsScanning(true)
    try {
      const serialNumber = await readTag(own.signal)
      if (serialNumber) setLastReading({ serialNumber, message: translate('nfc.scannedMessage') })
      return serialNumber || null
    } catch (error) {
      console.error('NFC Scan Error:', error)
      const { message } = error as Error
      // A cancelled read, in either spelling, gives null without a toast. Other errors show their
      // own message, or the general text when it is empty.
      if (!/cancell?ed/.test(message))
        toast({
          title: translate('nfc.scanError'),
          description: message || translate('nfc.scanFailed'),
          variant: 'destructive',
        })
      return null
    } finally {
      // An aborted scan may end after its successor began; only the latest one may clear the flag.
      if (running.current === own) setIsScanning(false)
    }
  }
  const stopScan = useCallback(async () => running.current?.abort(), [])

  return { isSupported, isScanning, lastReading, startScan, stopScan, platform: getPlatform() }
}

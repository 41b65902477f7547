/*
 * Asks the backend about this device and registers it there, naming it by its token. Each
 * operation fetches the token itself instead of using the hook's state, so it can be called before
 * that state is ready. Without a token no request is made, and a failed request ends as a negative
 * answer or a refusal with a text for the user. The hook adds the token for rendering and a flag
 * that says when waiting for it is over.
 */
import { useCallback, useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { getPlatformInfo } from '../../platformInfo'
import { getDeviceDescription } from './deviceDescription'
import { getCachedDeviceToken, getDeviceToken } from './deviceToken'

/**
 * The branch fields exist only once isTrusted has been checked, so a caller cannot read a branch
 * from an untrusted device.
 */
type DeviceTrust = { isTrusted: true; branchId: string; branchName: string; deviceName: string } | { isTrusted: false }

type DeviceCodeSession = { hasActiveSession: true; expiresAt: string; branchId: string } | { hasActiveSession: false }

interface CodeCheck {
  isValid: boolean
  /** for the user, in both cases */
  message: string
  matchedBranchId: string | null
  matchedBranchName: string | null
}

async function checkDeviceTrust(): Promise<DeviceTrust> {
  const token = await getDeviceToken()
  if (!token) {
    console.warn('[Device] Nie sprawdzam trust — brak prawidłowego device_token')
    return { isTrusted: false }
  }
  const { data, error } = await backendClient.call('check_device_trust', {
    p_device_token: token,
    p_device_name: getDeviceDescription().name,
  })
  if (error) console.error('[Device] Failed to check device trust:', error)
  const row = data?.[0]
  // After an error or an empty reply row is undefined, so the device counts as untrusted.
  return row?.is_trusted
    ? { isTrusted: true, branchId: row.branch_id, branchName: row.branch_name, deviceName: row.device_name }
    : { isTrusted: false }
}

async function checkDeviceCodeSession(userId: string): Promise<DeviceCodeSession> {
  const token = await getDeviceToken()
  if (!token) return { hasActiveSession: false }
  const { data, error } = await backendClient.call('check_device_code_session', {
    p_user_id: userId,
    p_device_token: token,
  })
  if (error) console.error('[Device] Failed to check code session:', error)
  const row = data?.[0]
  // The same rule as for trust: an error leaves no row, and without a row there is no active
  // session.
  return row?.has_active_session
    ? { hasActiveSession: true, expiresAt: row.expires_at, branchId: row.branch_id }
    : { hasActiveSession: false }
}

const refused = (message: string): CodeCheck => ({
  isValid: false,
  message,
  matchedBranchId: null,
  matchedBranchName: null,
})

/**
 * The caller names no branch; the answer says which one the code matched. A code that the backend
 * rejects comes back as a row with its own message, unlike the refusals made here.
 */
async function verifyTotpCode(userId: string, code: string): Promise<CodeCheck> {
  const token = await getDeviceToken()
  if (!token) return refused('Błąd identyfikacji urządzenia — zrestartuj aplikację')
  const { data, error } = await backendClient.call('verify_totp_code_any_branch', {
    p_user_id: userId,
    p_code: code,
    p_device_token: token,
  })
  if (error) {
    console.error('[Device] Failed to verify TOTP code:', error)
    // the backend's own words are meant for the user, a browser's are not
    return refused(error.code === 'P0001' ? error.message : 'Błąd weryfikacji kodu')
  }
  const row = data[0]
  // A reply without an error may still hold no rows.
  if (!row) return refused('Błąd weryfikacji')
  return {
    isValid: row.is_valid,
    message: row.message,
    matchedBranchId: row.matched_branch_id,
    matchedBranchName: row.matched_branch_name,
  }
}

async function register(token: string): Promise<void> {
  const { name, userAgent, screenInfo } = getDeviceDescription()
  const { platform, appVersion, buildNumber } = await getPlatformInfo()
  const { error } = await backendClient.call('upsert_device_session', {
    p_device_token: token,
    p_device_name: name,
    p_user_agent: userAgent,
    p_screen_info: screenInfo,
    p_app_version: appVersion,
    p_build_number: buildNumber,
    p_platform: platform,
  })
  // A failure is only logged, so the caller does not learn of it and goes on.
  if (error) console.warn('[Device] Failed to register device session:', error)
}

/** This device as the backend knows it. None of the operations throws. */
export function useDeviceSession() {
  const [deviceToken, setDeviceToken] = useState(getCachedDeviceToken)
  // Ready from the first render if a token was at hand; a native shell with nothing cached begins
  // with an empty token and not ready.
  const [deviceTokenReady, setDeviceTokenReady] = useState(deviceToken !== '')

  useEffect(() => {
    let isWanted = true
    void getDeviceToken().then((token) => {
      if (!isWanted) return
      // An empty answer leaves the token of the first render in place.
      if (token) setDeviceToken(token)
      // without a token too: nobody waits for ever
      setDeviceTokenReady(true)
    })
    return () => {
      isWanted = false
    }
  }, [])

  // Without dependencies the function keeps its identity, so an effect that lists it does not run
  // again on each render.
  const registerDeviceSession = useCallback(async () => {
    const token = await getDeviceToken()
    if (!token) {
      console.warn('[Device] Nie rejestruję sesji — brak prawidłowego device_token (native API failed)')
      return
    }
    // Set before the request, so the token shown is the one being registered, even if the backend
    // fails.
    setDeviceToken(token)
    await register(token)
  }, [])

  return {
    deviceToken,
    deviceTokenReady,
    registerDeviceSession,
    checkDeviceTrust,
    checkDeviceCodeSession,
    verifyTotpCode,
  }
}

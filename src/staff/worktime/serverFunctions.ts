declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Tells colleagues that a shift is offered to them. */
    'send-replacement-notification': {
      body: {
        replacementId: string
        targetUserIds: string[]
        shiftDate: string
        startTime: string | null
        endTime: string | null
        requesterName: string
      }
      result: { success: boolean }
    }
    /** A phone proves that its owner unlocked it by finger or face. Keys, data and signatures come as base64. */
    'presence-check':
      | { body: { action: 'ask' }; result: { challenge: string; keys: string[] } }
      | { body: { action: 'remember'; key: string; publicKey: string }; result: { success: boolean } }
      | {
          body: { action: 'confirm'; key: string; clientData: string; authenticatorData: string; signature: string }
          result: { success: boolean }
        }
  }
}

export {}

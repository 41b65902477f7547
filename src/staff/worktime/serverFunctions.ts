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
  }
}

export {}

/**
 * Learns the device's subnets from the addresses that a WebRTC connection gathers for itself,
 * without ever connecting to a peer.
 */
const USUAL = ['192.168.0', '192.168.1']

/** The networks of this device, as "192.168.8"; the usual ones where it does not tell. */
export function detectLocalSubnets(): Promise<string[]> {
  return new Promise((resolve) => {
    const found = new Set<string>()
    let connection: RTCPeerConnection | undefined
    const finish = () => {
      clearTimeout(timer)
      connection?.close()
      const subnets = found.size > 0 ? [...found] : USUAL
      console.log('[FiscalPrinter] Wykryte podsieci:', subnets)
      resolve(subnets)
    }
    // Ends the wait if gathering never reports its end; a later `finish` changes nothing, as a
    // promise resolves once.
    const timer = setTimeout(finish, 3000)
    try {
      connection = new RTCPeerConnection({ iceServers: [] })
      connection.onicecandidate = ({ candidate }) => {
        if (!candidate) return finish()
        const [, subnet] = /\b(\d{1,3}\.\d{1,3}\.\d{1,3})\.\d{1,3}\b/.exec(candidate.candidate) ?? []
        if (subnet && !subnet.startsWith('0.') && subnet !== '127.0.0') found.add(subnet)
      }
      // Without a channel the offer would have nothing to gather addresses for.
      connection.createDataChannel('')
      connection
        .createOffer()
        .then((offer) => connection!.setLocalDescription(offer))
        .catch(finish)
    } catch {
      finish()
    }
  })
}

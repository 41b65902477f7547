const TONES_HZ = [600, 800, 1000]
const TONE_SECONDS = 0.15

function play(): void {
  try {
    const audio = new AudioContext()
    for (const [index, frequency] of TONES_HZ.entries()) {
      const start = audio.currentTime + index * TONE_SECONDS
      const tone = new OscillatorNode(audio, { frequency })
      const volume = new GainNode(audio)
      volume.gain.setValueAtTime(0.3, start)
      volume.gain.exponentialRampToValueAtTime(0.01, start + 0.12)
      tone.connect(volume).connect(audio.destination)
      tone.start(start)
      tone.stop(start + TONE_SECONDS)
      // a page may have only a few of these
      if (index === TONES_HZ.length - 1) tone.onended = () => void audio.close()
    }
  } catch {
    // a device without sound stays silent: the orders are also in sight
  }
}

/** Three rising tones, once nothing is left to draw: to wake the sound takes a weak till a tenth of a second. */
export function playDeliveryChime(): void {
  if ('requestIdleCallback' in window) requestIdleCallback(play, { timeout: 2000 })
  else setTimeout(play)
}

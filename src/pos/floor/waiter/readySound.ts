const tones = [
  { frequency: 800, after: 0 },
  { frequency: 1000, after: 0.15 },
]
const SECONDS = 0.3

/** Two short tones: a dish stands at the pass. */
export function playReadySound(): void {
  try {
    const context = new AudioContext()
    for (const { frequency, after } of tones) {
      const start = context.currentTime + after
      const tone = context.createOscillator()
      const volume = context.createGain()
      tone.frequency.value = frequency
      volume.gain.setValueAtTime(0.3, start)
      volume.gain.exponentialRampToValueAtTime(0.01, start + SECONDS)
      tone.connect(volume).connect(context.destination)
      tone.start(start)
      tone.stop(start + SECONDS)
      tone.onended = () => after > 0 && void context.close()
    }
  } catch (error) {
    console.error('Failed to play sound:', error)
  }
}

/*
 * Plays short tones through one AudioContext that lives as long as the component. Touches anywhere
 * in the window try to resume the context, and its state changes tell whether sound is still held
 * back. A tone asked for while sound is off or the context is not running is dropped, not played
 * later.
 */
import { useCallback, useEffect, useRef, useState } from 'react'

const TONES = {
  new: [{ hz: 800, at: 0 }],
  ready: [
    { hz: 1000, at: 0 },
    { hz: 1200, at: 0.1 },
  ],
}
const TONE_SECONDS = 0.3

/** Browsers let a page sound only after somebody touched it: until then `isWaiting` says so. */
export function useKitchenSound() {
  const [isOn, setOn] = useState(true)
  const [isWaiting, setWaiting] = useState(false)
  const audio = useRef<AudioContext | null>(null)

  useEffect(() => {
    // Without AudioContext the ref stays null, so play does nothing and isWaiting stays false.
    if (!('AudioContext' in window)) return
    const context = new AudioContext()
    audio.current = context
    const look = () => setWaiting(context.state !== 'running')
    // the first answer takes the device a moment
    const looked = setTimeout(look, 1000)
    const wake = () => void (context.state !== 'running' && context.resume().catch(() => undefined))
    context.addEventListener('statechange', look)
    const touches = ['pointerdown', 'pointerup', 'click'] as const
    for (const touch of touches) window.addEventListener(touch, wake)
    return () => {
      // The listener goes before the context closes, so closing cannot set state on a component
      // that is gone.
      clearTimeout(looked)
      context.removeEventListener('statechange', look)
      for (const touch of touches) window.removeEventListener(touch, wake)
      void context.close()
      audio.current = null
    }
  }, [])

  const play = useCallback(
    (name: keyof typeof TONES) => {
      const context = audio.current
      if (!isOn || context?.state !== 'running') return
      // An oscillator can be started just once, so each tone gets its own. For ready it begins at
      // 1000 Hz, jumps to 1200 after 0.1 seconds and stops at 0.3.
      const start = context.currentTime
      const tone = new OscillatorNode(context)
      for (const { hz, at } of TONES[name]) tone.frequency.setValueAtTime(hz, start + at)
      tone.connect(new GainNode(context, { gain: 0.3 })).connect(context.destination)
      tone.start(start)
      tone.stop(start + TONE_SECONDS)
    },
    [isOn],
  )
  return { isOn, isWaiting: isOn && isWaiting, toggle: () => setOn((on) => !on), play }
}

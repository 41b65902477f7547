const parts = (seconds: number) => {
  const whole = Math.max(0, Math.round(seconds))
  return { whole, hours: Math.floor(whole / 3600), minutes: Math.floor((whole % 3600) / 60), rest: whole % 60 }
}

/** For a list: "59 s", "12 min", "1 h", "1 h 5 min". */
export function formatTimeSpent(seconds: number): string {
  const { whole, hours, minutes } = parts(seconds)
  if (whole < 60) return `${whole} s`
  if (!hours) return `${minutes} min`
  return minutes ? `${hours} h ${minutes} min` : `${hours} h`
}

/** For a single lesson: "1 min 15 s", "1 h 0 min". */
export function formatLessonTime(seconds: number): string {
  const { whole, hours, minutes, rest } = parts(seconds)
  if (whole < 60) return `${whole} s`
  return hours ? `${hours} h ${minutes} min` : `${minutes} min ${rest} s`
}

/** A training without one, or with 0, has the usual one. */
export const passMark = ({ passing_score }: { passing_score: number }) => passing_score || 70

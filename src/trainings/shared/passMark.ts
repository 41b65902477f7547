export const USUAL_PASS_MARK = 70

/** A training without one, or with 0, has the usual one. */
export const passMark = ({ passing_score }: { passing_score: number }) => passing_score || USUAL_PASS_MARK

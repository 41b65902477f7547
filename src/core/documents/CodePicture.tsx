import type { Drawing } from './codeDrawing'

/** A code on the screen. */
export const CodePicture = ({ drawing, size, label }: { drawing: Drawing; size: number; label: string }) => (
  <svg
    width={size}
    height={size}
    viewBox={`0 0 ${drawing.size} ${drawing.size}`}
    shapeRendering="crispEdges"
    role="img"
    aria-label={label}
    className="bg-white text-black"
  >
    <path fill="currentColor" d={drawing.path} />
  </svg>
)

/*
 * Draws a person's avatar from a signed URL, with initials or a plain icon as the fallback.
 */
import { User } from 'lucide-react'
import { useSignedAvatarUrl } from '@/core/files'
import { Avatar, AvatarFallback, AvatarImage } from '@/core/ui'

/**
 * Expects a name that is not blank; the caller checks that with trim.
 */
function initialsOf(name: string): string {
  const words = name.trim().split(/\s+/)
  // Spreading splits by code point, so no surrogate pair is cut. "Jan Maria Nowak" gives "JN",
  // "Jan" gives "JA".
  const letters = words.length > 1 ? [...words[0]!][0]! + [...words.at(-1)!][0]! : [...words[0]!].slice(0, 2).join('')
  return letters.toUpperCase()
}

/** The person's picture; until it is there, and without one, the initials. */
export function EmployeeListAvatar({
  avatarUrl,
  name,
  className,
}: {
  avatarUrl: string | null
  name: string | null
  className?: string
}) {
  const { signedUrl } = useSignedAvatarUrl(avatarUrl)
  return (
    <Avatar className={className}>
      {signedUrl && <AvatarImage src={signedUrl} alt={name ?? 'Avatar'} />}
      <AvatarFallback>{name?.trim() ? initialsOf(name) : <User aria-hidden />}</AvatarFallback>
    </Avatar>
  )
}

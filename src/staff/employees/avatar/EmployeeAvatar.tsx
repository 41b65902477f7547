import { User } from 'lucide-react'
import { useSignedAvatarUrl } from '@/core/files'
import { Avatar, AvatarFallback, AvatarImage } from '@/core/ui'
import { initialsOf } from './initials'

/** The person's picture, or the initials, or a sign for somebody without a name. */
export function EmployeeAvatar({ picture, name }: { picture: string | null; name: string | null }) {
  const { signedUrl } = useSignedAvatarUrl(picture)
  return (
    <Avatar>
      {signedUrl && <AvatarImage src={signedUrl} />}
      <AvatarFallback>{initialsOf(name) || <User aria-hidden />}</AvatarFallback>
    </Avatar>
  )
}

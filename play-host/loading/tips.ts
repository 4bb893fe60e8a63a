export const tips = [
  'Write what your hero does after "Do", what they say after "Say", and let "Story" tell what happens next.',
]

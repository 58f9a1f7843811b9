/** The frame around each balance in the user's own profile. */
export const balanceCard = {
  justifyContent: 'center',
  minHeight: 75,
  margin: 4,
  borderWidth: 1,
  borderColor: '#F4F4F5',
  borderRadius: 16,
} as const;

import { ScrollView, StyleSheet, View } from 'react-native';
import type { Form, Id, User } from '#/data/records';
import { Versus } from '#/features/quizzes/play/duel/Versus';
import { Button, Skeleton, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { useLoadStatus } from '#/ui-kit/loadStatus';
import { UserImage } from '#/ui-kit/people/UserImage';
import { useTheme } from '#/ui-kit/theme';
import { LoadFailure } from '#/ui-kit/widgets/LoadFailure';
import { duelFacts } from './duelFacts';
import { play, reject } from './invitationStore';

interface Props {
  currentUser: User | null;
  teammate: User | null;
  formDetail: Form | null;
  acceptForm: (formId: Id) => void;
  rejectForm: (formId: Id) => void;
}

function ViewDuel({ currentUser, teammate, formDetail, acceptForm, rejectForm }: Props) {
  const { Colors, Elevation } = useTheme();
  const { isLoading, retry } = useLoadStatus();
  if (!formDetail && retry) return <LoadFailure onRetry={retry} />;
  if (isLoading && !(formDetail && teammate)) return <Placeholder />;
  const facts = duelFacts(formDetail);
  const isOwn = !!currentUser && formDetail?.FormParties?.[0]?.PartyUId === currentUser.PartyUId;
  const details = { formId: formDetail?.FormId };
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={[styles.card, Elevation.Level2, { backgroundColor: Colors.DefaultBackground }]}>
        <Text size={20} weight="700" align="center">
          {'DÜELLOYA\nHAZIR MISIN?'}
        </Text>
        <View style={styles.pair}>
          <Side user={currentUser} color={Colors.AccentColor} />
          <Versus />
          <Side user={teammate} color={Colors.PrimaryColor} />
        </View>
      </View>
      <View style={[styles.facts, { backgroundColor: Colors.DefaultBackground }]}>
        <View style={styles.row}>
          <Fact title="Soru Sayısı" value={facts.questions} />
          <Fact title="Yanıt Süresi" value={facts.time} />
        </View>
        <Fact title="Kategoriler" value={facts.groups} />
      </View>
      <Button
        title="HEMEN BAŞLA"
        eventName="acceptForm"
        disabled={!formDetail}
        eventParams={details}
        onPress={() => formDetail && acceptForm(formDetail.FormId)}
      />
      <Button
        text={isOwn ? 'dialog_cancel_button_upper' : 'quiz_duel_reject_button'}
        variant="outline"
        eventName="rejectForm"
        disabled={!formDetail}
        eventParams={details}
        onPress={() => formDetail && rejectForm(formDetail.FormId)}
      />
    </ScrollView>
  );
}

const Placeholder = () => (
  <View style={styles.page}>
    <Skeleton height={270} radius={12} />
    <Skeleton height={130} radius={12} />
  </View>
);

function Side({ user, color }: { user: User | null; color: string }) {
  return (
    <View accessible style={styles.side}>
      <Text weight="600" numberOfLines={1}>
        {user?.FirstName || '-'}
      </Text>
      <Text weight="600" numberOfLines={1}>
        {user?.LastName || '-'}
      </Text>
      <View style={[styles.ring, { backgroundColor: color }]}>
        <UserImage imageUrl={user?.ImageUrl} size={90} />
      </View>
    </View>
  );
}

function Fact({ title, value }: { title: string; value: string }) {
  return (
    <View accessible style={styles.fact}>
      <Text color="SecondaryTextColor">{title}</Text>
      <Text size={16} weight="700">
        {value}
      </Text>
    </View>
  );
}

export const createCurrentUserViewDuel = connectSlice(ViewDuel, ['currentUser', 'teammate', 'formDetail'], (api) => ({
  acceptForm: (formId: Id) => play(api, formId),
  rejectForm: (formId: Id) => reject(api, formId),
}));

const styles = StyleSheet.create({
  page: { padding: 16, gap: 16 },
  card: { minHeight: 240, padding: 16, gap: 12, borderRadius: 16 },
  pair: { flexDirection: 'row', alignItems: 'center' },
  side: { flex: 1, alignItems: 'center' },
  ring: { width: 98, height: 98, marginTop: 8, borderRadius: 49, alignItems: 'center', justifyContent: 'center' },
  facts: { padding: 16, gap: 16, borderRadius: 12 },
  row: { flexDirection: 'row' },
  fact: { flex: 1, gap: 4 },
});

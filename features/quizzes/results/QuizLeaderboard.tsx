import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction, myMechanicReducer } from '#/data/mechanic';
import { myOrganizationAction, myOrganizationReducer } from '#/data/organization';
import type { Form } from '#/data/records';
import { Leaderboard } from '#/features/rankings/Leaderboard';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Icon, type OutlineIconName, Text } from '#/ui-kit/base';
import { connectSlice } from '#/ui-kit/connectSlice';
import { EmptyPicture } from '#/ui-kit/pictures';
import { useTheme } from '#/ui-kit/theme';
import { ValueInfos } from '#/ui-kit/values/ValueInfos';
import { EmptyState } from '#/ui-kit/widgets/EmptyState';
import { canRunAgain } from '../start/startRules';
import { isPreview, rankingValues } from './rankingRules';

const slices = {
  currentInfo: { user: myOrganizationReducer.user, leaderboard: myMechanicReducer.formLeaderboard },
};
type State = StateOf<typeof slices>;

const store = createScreenStore(slices);

/** The ranking of a form. It is a preview while the user can still improve their result. */
export class QuizLeaderboard extends NativeLoader<ScreenProps<'QuizLeaderboard'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    const form = this.props.route.params?.formDetail;
    void this.store.sendRequest(myOrganizationAction.loadCurrentUser);
    if (!form?.FormId) return;
    this.props.navigation.setOptions({ title: isPreview(form) ? 'Geçici Liderlik Tablosu' : 'Liderlik Tablosu' });
  }

  override onFocus() {
    const form = this.props.route.params?.formDetail;
    if (!form?.FormId) return;
    const { FormId } = form;
    void this.store.sendRequest(myMechanicAction.formLeaderboard, {
      FormId,
      CalcType: 'CNT',
      UsePreview: isPreview(form),
    });
  }

  override renderContent() {
    return <Ranking form={this.props.route.params?.formDetail} />;
  }
}

const Rows = connectSlice(Leaderboard, ['leaderboard'])<State>('currentInfo');

function Ranking({ form }: { form?: Partial<Form> }) {
  const { Colors } = useTheme();
  const user = useSelector(({ currentInfo }: State) => currentInfo.user);
  return (
    <View style={styles.screen}>
      {!!form?.FormId && isPreview(form) && <PreviewNotice mayRunAgain={canRunAgain(form)} />}
      <Rows
        // If teams compete, the user's row is that of the team.
        referencePartyUId={form?.Stat?.PartyUId ?? user?.PartyUId}
        showMyPosition
        showProfile
        renderValues={({ ValueInfos: infos }, isOnPodium) => (
          <ValueInfos
            valueInfos={rankingValues(infos, !!form?.HasQuestionPrize)}
            showEarnedValue
            useSeparator
            hasIconFirst
            containerStyle={isOnPodium && styles.centered}
            textStyle={{ color: Colors.PrimaryTextColor }}
            renderIcon={(name) => (
              <Icon
                outline={name as OutlineIconName}
                size={16}
                color={name === 'check-circle-outline' ? '#40C41A' : 'PrimaryColor'}
                style={styles.icon}
              />
            )}
          />
        )}
        listProps={{
          empty: (
            <EmptyState
              svg={<EmptyPicture name="ranking" />}
              title="Görünüşe Göre Henüz Kimse Yarışmamış"
              description="Diğer kullanıcılar katıldığında kendinle beraber burada sıralamanı görebileceksin."
              containerStyle={styles.empty}
            />
          ),
        }}
      />
    </View>
  );
}

function PreviewNotice({ mayRunAgain }: { mayRunAgain: boolean }) {
  const { Colors } = useTheme();
  return (
    <View style={[styles.notice, { backgroundColor: Colors.LightGray }]}>
      <Icon outline="information-outline" size={28} />
      <View style={styles.words}>
        {mayRunAgain && <Text text="quiz_leaderboard_preview_title" weight="700" />}
        <Text text="quiz_leaderboard_complete_title" size="SmallSize" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 12, margin: 12, padding: 12, borderRadius: 12 },
  words: { flex: 1, gap: 2 },
  centered: { justifyContent: 'center' },
  icon: { alignSelf: 'center' },
  empty: { flex: 0, minHeight: 400 },
});

import { StyleSheet, View } from 'react-native';
import type { StateOf } from '#/data/core';
import { createScreenStore, NativeLoader } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import { createCurrentUserForms } from '#/features/quizzes/catalogue/FormList';
import { createFormGroupList } from '#/features/quizzes/catalogue/formMenus';
import { formSlices, formEpics, openForms } from '#/features/quizzes/catalogue/formEpics';
import type { ScreenProps } from '#/shell/routes/ScreenProps';
import { Skeleton } from '#/ui-kit/base';
import { useTheme } from '#/ui-kit/theme';
import { CampaignCard, campaignCard, FirstCampaignCard } from './CampaignCard';

const slices = { currentInfo: formSlices };
type State = StateOf<typeof slices>;

const store = createScreenStore(slices, formEpics({ formUType: 'SRVY', statusFor: () => 'CON' }));

/** Keeps running surveys in the list after the user has answered them. */
const allStatuses = 'NON,CON,WTG,CMP';

/** The surveys of a campaign. The newest one comes first and stands out. */
export class Survey extends NativeLoader<ScreenProps<'Survey'>> {
  override readonly store = store;
  protected override readonly startsEmpty = true;

  override onOpen() {
    openForms(this.store, 'SRVY', allStatuses);
  }

  override renderContent() {
    return <Campaign />;
  }
}

const GroupMenu = createFormGroupList<State>('currentInfo');
const SurveyList = createCurrentUserForms<State>('currentInfo', [myMechanicAction.loadCurrentUserFormGroups]);

function Campaign() {
  const { Colors } = useTheme();
  return (
    <View style={styles.screen}>
      <SurveyList
        isSurvey
        header={
          <View style={styles.header}>
            <GroupMenu
              showSingleItem={false}
              containerStyle={[styles.menu, { backgroundColor: Colors.DefaultBackground }]}
            />
          </View>
        }
        placeholder={<Skeleton radius={0} style={campaignCard} />}
        renderForm={(form, index) => (index === 0 ? <FirstCampaignCard form={form} /> : <CampaignCard form={form} />)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: { paddingTop: 12, paddingHorizontal: 6 },
  menu: {
    margin: 0,
    marginBottom: 12,
    borderWidth: 0,
    borderRadius: 6,
    elevation: 12,
    shadowColor: '#000000',
    shadowRadius: 12,
    shadowOpacity: 0.12,
  },
});

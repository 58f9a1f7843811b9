import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { byOrdinal, isSameId, useScreenStore } from '#/data/core';
import { myMechanicAction } from '#/data/mechanic';
import type { Evaluation, EvaluationDashboardItem, Id } from '#/data/records';
import { useViewedKind } from '#/shell/manager/viewedPartyFilters';
import { Icon, Text, Touchable } from '#/ui-kit/base';
import { closeDialog } from '#/ui-kit/dialog';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTenant, useTheme } from '#/ui-kit/theme';
import { CustomSwitch } from '#/ui-kit/widgets/CustomSwitch';
import { activitiesOf, isEverything } from '../figures';
import { evaluationGroupsOf, type Figure, periodsFor } from './figure';
import { figureOf, isAboutTeam, periodOf, setFigure, setPeriods, type TrendState } from './trendStore';

interface Choice {
  id: string;
  /** Becomes the title of the screen, even if the button says "all". */
  name: string;
  isAll?: boolean;
}

const noEvaluations = { paramEvaluations: null, evaluationDashboard: null };
const lineColor = '#E3E8EF';

const evaluationChoicesOf = ({ RootEvaluation, ChildrenEvaluation }: EvaluationDashboardItem): Choice[] => [
  { ...choiceOf(RootEvaluation), isAll: true },
  ...[...(ChildrenEvaluation ?? [])].sort(byOrdinal).map(choiceOf),
];
const choiceOf = ({ EvaluationUId, Name = '' }: Evaluation): Choice => ({ id: EvaluationUId, name: Name });

/** Chooses the figure, the kind of period and whether declared sales count. Choices take effect at once. */
export function ChoiceSheet({ onChoose }: { onChoose: (name: string) => void }) {
  const { canLeaveOutDeclared, sellsPackages } = useTenant();
  const store = useScreenStore<TrendState>();
  const info = useSelector(({ currentInfo }: TrendState) => currentInfo);
  useLanguage();
  const { paramActivities, chosenPeriods } = info;
  const { paramEvaluations, evaluationDashboard } = isAboutTeam(info) ? noEvaluations : info;

  const figure = figureOf(info);
  const activities = activitiesOf(paramActivities).sort(byOrdinal);
  const hasGroups = !!paramActivities?.[0]?.Activities?.some(({ Children }) => Children?.length);
  const periods = figure ? periodsFor(figure, info) : [];
  const choose = (kind: Figure['kind'], { id, name }: Choice) => {
    store.set(setFigure, { kind, id, name });
    onChoose(name);
  };
  const choosePeriod = (id: Id) => figure && store.set(setPeriods, { ...chosenPeriods, [figure.kind]: id });
  const grid = (kind: Figure['kind'], choices: Choice[]) => (
    <Choices
      choices={choices}
      isEvaluations={kind === 'evaluation'}
      activeId={figure?.kind === kind ? figure.id : null}
      onChoose={(choice) => choose(kind, choice)}
    />
  );

  return (
    <View style={styles.sheet}>
      <View style={styles.header}>
        <Text
          text={useViewedKind() ? 'transaction_sales' : 'my_sales'}
          weight="700"
          align="center"
          style={styles.grow}
        />
        <Touchable aria-label={t('dialog_close_lowercase')} hitSlop={10} onPress={closeDialog} style={styles.close}>
          <Icon outline="close" size={24} color="SoftGray" />
        </Touchable>
      </View>
      {/* On some phones, the last visible choice isn't cut, and nothing else would show that there are more. */}
      <ScrollView persistentScrollbar style={styles.choices}>
        {hasGroups && sellsPackages && <Title>Paketler</Title>}
        {activities.length > 1 &&
          grid(
            'activity',
            activities.map((activity) => ({
              id: activity.ActivityUId,
              name: activity.Name ?? '',
              isAll: isEverything(activity),
            })),
          )}
        {!!paramEvaluations?.length && (
          <>
            <Title>Değerlendirmeler</Title>
            {grid('evaluation', paramEvaluations.map(choiceOf))}
          </>
        )}
        {evaluationGroupsOf({ evaluationDashboard }).map((item) => (
          <View key={item.RootEvaluation.EvaluationUId}>
            <Title>{item.RootEvaluation.Name}</Title>
            {grid('evaluation', evaluationChoicesOf(item))}
          </View>
        ))}
      </ScrollView>
      {canLeaveOutDeclared && (
        <>
          <View style={styles.line} />
          <Title>{t('declaration')}</Title>
          <DeclaredSwitch />
        </>
      )}
      <View style={styles.line} />
      {periods.length > 0 && <Title>{t('period')}</Title>}
      {periods.map(({ PeriodDefinitionId, Name }) => (
        <PeriodRow
          key={PeriodDefinitionId}
          name={Name}
          isActive={isSameId(PeriodDefinitionId, periodOf(info))}
          onPress={() => choosePeriod(PeriodDefinitionId)}
        />
      ))}
    </View>
  );
}

const Title = ({ children }: { children: ReactNode }) => (
  <Text weight="600" style={styles.title}>
    {children}
  </Text>
);

interface ChoicesProps {
  choices: readonly Choice[];
  isEvaluations: boolean;
  activeId: string | null;
  onChoose: (choice: Choice) => void;
}

function Choices({ choices, isEvaluations, activeId, onChoose }: ChoicesProps) {
  const { Colors } = useTheme();
  const border = isEvaluations ? Colors.MainToolbarButtonBackground : Colors.PrimaryDarkColor;
  const textColor = isEvaluations ? '#000000' : 'PrimaryDarkColor';
  return (
    <View style={styles.grid}>
      {choices.map((choice) => {
        const { id, name, isAll } = choice;
        const isActive = id === activeId;
        return (
          <Touchable
            key={id}
            role="radio"
            aria-label={isAll ? t('button_all') : name}
            labelSuffix={isAll && isEvaluations ? name : null}
            aria-checked={isActive}
            onPress={() => onChoose(choice)}
            style={[styles.choice, isActive && { borderWidth: 2, borderColor: border }]}
          >
            <Text
              size="SmallSize"
              align="center"
              numberOfLines={2}
              adjustsFontSizeToFit
              weight={isActive ? '700' : '400'}
              color={isActive ? textColor : 'SecondaryTextColor'}
            >
              {isAll ? t('button_all') : name}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

function DeclaredSwitch() {
  const store = useScreenStore<TrendState>();
  const includeDeclared = useSelector(({ currentInfo }: TrendState) => !!currentInfo.includeDeclared);
  return (
    <View style={styles.row}>
      <Text text="declarations_included" style={styles.grow} />
      <CustomSwitch
        accessibilityLabel={t('declarations_included')}
        value={includeDeclared}
        onValueChange={(value) => store.set(myMechanicAction.setIncludeDeclared, value)}
      />
    </View>
  );
}

function PeriodRow({ name, isActive, onPress }: { name?: string; isActive: boolean; onPress: () => void }) {
  const { Colors } = useTheme();
  return (
    <Touchable role="radio" aria-checked={isActive} onPress={onPress} style={styles.row}>
      <Text style={styles.grow}>{name}</Text>
      <View
        style={[
          styles.circle,
          isActive && { backgroundColor: '#EFF8FF', borderColor: Colors.MainToolbarButtonBackground },
        ]}
      >
        {isActive && <View style={[styles.dot, { backgroundColor: Colors.SecondaryMenuBackground }]} />}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  sheet: { flexShrink: 1, alignSelf: 'stretch', paddingHorizontal: 16 },
  header: { flexDirection: 'row', minHeight: 44, alignItems: 'center' },
  close: { position: 'absolute', right: 0 },
  grow: { flex: 1 },
  title: { marginTop: 12, marginBottom: 8 },
  choices: { minHeight: 60, maxHeight: 300 },
  // A little less than the rest of the row: with rounding errors, the third choice could wrap.
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: '1.9%', rowGap: 8 },
  choice: {
    width: '32%',
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: 6,
    paddingHorizontal: 2,
    borderWidth: 1,
    borderColor: lineColor,
    borderRadius: 8,
  },
  line: { height: 1, marginTop: 12, backgroundColor: lineColor },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  circle: {
    width: 20,
    height: 20,
    borderWidth: 1,
    borderColor: lineColor,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
});

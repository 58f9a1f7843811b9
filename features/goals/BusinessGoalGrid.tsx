import type { ReactElement } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Mission, MissionNode, PagedResult } from '#/data/records';
import { List } from '#/ui-kit/base';
import { EmptyPicture } from '#/ui-kit/pictures';
import { t } from '#/ui-kit/texts';
import { EmptyState, type IEmptyStateProps } from '#/ui-kit/widgets/EmptyState';
import { type ILoaderProps, Loader } from '#/ui-kit/widgets/Loader';
import { GoalCard, GoalPlaceholder } from './GoalCard';
import { type GoalPopupType, openLevels } from './openLevels';

export interface IBusinessGoalsProps {
  missions?: readonly Mission[];
  /** The loaded pages that `missions` come from. */
  pageInfo?: PagedResult<Mission> | null;
  isLoading?: boolean;
  popupType?: GoalPopupType;
  hidePopup?: boolean;
  /** Called with the level that the slider shows. */
  onSnapToItem?: (level: MissionNode | null) => void;
  onMissionSelected?: (mission: Mission, levelIndex: number) => void;
  /** The first cell of the grid. */
  stickyChildren?: ReactElement | null;
  renderEmptyState?: () => ReactElement;
  emptyStateProps?: IEmptyStateProps;
  emptyStateStyle?: StyleProp<ViewStyle>;
  loader?: ILoaderProps;
  hideLoader?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  listStyle?: StyleProp<ViewStyle>;
}

const placeholders = [0, 1, 2, 3, 4, 5, 6, 7];

/** Goals as cards in two columns. A press opens the levels of a goal. */
export function BusinessGoals({
  missions = [],
  pageInfo,
  isLoading = false,
  popupType = 'Default',
  hidePopup = false,
  onSnapToItem,
  onMissionSelected,
  stickyChildren,
  renderEmptyState,
  emptyStateProps,
  emptyStateStyle,
  loader,
  hideLoader = false,
  containerStyle,
  listStyle,
}: IBusinessGoalsProps) {
  const press = (mission: Mission, levelIndex: number) => {
    if (!hidePopup) openLevels({ levels: mission.Nodes ?? [], levelIndex, popupType, onSnapToItem });
    onMissionSelected?.(mission, levelIndex);
  };

  if (isLoading && !pageInfo) {
    return (
      <View style={[styles.container, styles.placeholders, containerStyle]} pointerEvents="none">
        {/* Not around the cells: `accessible` would hide `stickyChildren` on iPhones. */}
        <View accessible role="progressbar" aria-label={t('loading')} style={StyleSheet.absoluteFill} />
        {stickyChildren && <View style={[styles.cell, styles.first]}>{stickyChildren}</View>}
        {placeholders.map((index) => (
          <View key={index} style={styles.cell}>
            <GoalPlaceholder />
          </View>
        ))}
      </View>
    );
  }

  const empty = renderEmptyState?.() ?? (
    <EmptyState
      svg={<EmptyPicture name="cup" />}
      title={t('empty_state_business_goal_title')}
      description={t('empty_state_business_goal_description')}
      containerStyle={emptyStateStyle}
      {...emptyStateProps}
    />
  );
  const cells: (Mission | 'first')[] = stickyChildren ? ['first', ...missions] : [...missions];
  return (
    <View style={[styles.container, containerStyle]}>
      <List
        items={cells}
        page={pageInfo}
        numColumns={2}
        keyExtractor={(cell) => (cell === 'first' ? cell : cell.MissionId)}
        renderItem={({ item: cell }) =>
          cell === 'first' ? (
            <View style={styles.first}>{stickyChildren}</View>
          ) : (
            <GoalCard goal={cell} onPress={(levelIndex) => press(cell, levelIndex)} />
          )
        }
        isLoading={isLoading}
        empty={empty}
        footer={
          isLoading && !pageInfo?.HasNext && !hideLoader ? (
            <View style={styles.footer}>
              <Loader fullSize={false} backdropColor="transparent" {...loader} isLoading />
            </View>
          ) : null
        }
        contentStyle={[styles.list, listStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  placeholders: { flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start', overflow: 'hidden', padding: 8 },
  cell: { width: '50%' },
  first: { padding: 8 },
  list: { padding: 8 },
  footer: { height: 56 },
});

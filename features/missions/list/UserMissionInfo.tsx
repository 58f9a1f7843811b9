/*
 * Draws a mission as a card with a picture, texts and tabs for its sub-missions, or a skeleton as
 * long as there is no mission. The card stores just the id of the chosen sub-mission and looks up
 * the object in the current mission on each render. The result, or the main mission if there is
 * none, goes to the picture, the words and the press handler. The tabs hold no choice of their
 * own: they report it to the card, with null for the main mission.
 */
import { memo, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { MissionStatus } from '#/data/mechanic';
import type { Id, Mission, MissionMedia } from '#/data/records';
import { useScreenSize } from '#/platform/screen';
import { Icon, Image, Skeleton, Text, Touchable } from '#/ui-kit/base';
import { DropDown } from '#/ui-kit/menus/DropDown';
import { MenuEntry } from '#/ui-kit/menus/MenuEntry';
import { t, useLanguage } from '#/ui-kit/texts';
import { useTheme } from '#/ui-kit/theme';
import { cardPeriodText, cardTimeLeft } from '../missionTimes';
import { StatusBadge } from '../StatusBadge';

export interface IUserMissionInfoProps {
  /** Without a mission, the card is a placeholder. */
  missionInfo?: Mission | null;
  /** Replaces the default picture. */
  renderMissionImage?: (media: MissionMedia[] | null | undefined) => ReactNode;
  /**
   * Gets the sub-mission whose tab is chosen, otherwise the main mission.
   */
  onMissionSelected?: (mission: Mission) => void;
}

/** The mission card of all lists. It has tabs for sub-missions, and a press opens the one that it shows. */
export const UserMissionInfo = memo(function UserMissionInfo(props: IUserMissionInfoProps) {
  const { missionInfo, renderMissionImage, onMissionSelected } = props;
  // All hooks have to stay above the early return below. React needs the same hooks in each
  // render, also when a placeholder turns into a card.
  const { Colors, Elevation } = useTheme();
  // An id, because the list reuses this card for other missions while it scrolls, and a refetch replaces the objects.
  const [chosenId, setChosenId] = useState<Id | null>(null);
  if (!missionInfo) return <MissionPlaceholder />;

  // An id that was chosen for another mission matches no child here. The card then falls back to
  // the main mission, so the state needs no reset when the card is reused.
  const child = missionInfo.Children?.find(({ MissionId }) => MissionId === chosenId) ?? null;
  const shown = child ?? missionInfo;
  // The tabs are outside the pressable area, so that choosing a tab doesn't open a mission as
  // well.
  return (
    <View style={[styles.card, Elevation.Level3, { backgroundColor: Colors.DefaultBackground }]}>
      <Touchable
        eventName={`missions_${missionInfo.MissionUType}_${missionInfo.MissionId}`}
        activeOpacity={1}
        onPress={() => onMissionSelected?.(shown)}
      >
        <MissionPicture mission={shown} renderMissionImage={renderMissionImage} />
        <MissionWords shown={shown} main={missionInfo} />
      </Touchable>
      {!!missionInfo.Children?.length && (
        <SubMissionTabs mission={missionInfo} child={child} onChoose={(one) => setChosenId(one?.MissionId ?? null)} />
      )}
    </View>
  );
});

/**
 * The picture and its placeholder share this height, so the texts below don't jump when the
 * mission arrives. A screen with a width of 400 gives 128.
 */
const usePictureHeight = () => useScreenSize().width * 0.32;

function MissionPicture({ mission, renderMissionImage }: { mission: Mission } & IUserMissionInfoProps) {
  const { width } = useScreenSize();
  const height = usePictureHeight();
  const { Media, Status } = mission;
  // Takes the first medium of a kind. Without one the address is undefined, and the overlay is
  // left out.
  const overlay = (kind: string) => Media?.find(({ MediaAttribute }) => MediaAttribute === kind)?.MediaUrl;
  const brand = overlay('BRAND');
  const reward = overlay('REWARD');
  // The first medium is the default picture, and it also appears if `renderMissionImage` returns
  // null or undefined. The overlays come after the picture because later siblings are drawn on
  // top. The reward moves down from 12 to 55 unless the mission has the status `Continue`.
  return (
    <View style={[styles.picture, { height }]}>
      {renderMissionImage?.(Media) ?? <Image source={Media?.[0]?.MediaUrl} priority="high" style={styles.fill} />}
      {!!brand && (
        <Image
          source={brand}
          isFullAddress
          contentFit="contain"
          placeholder={<View />}
          style={[styles.brand, { width: width / 4 }]}
        />
      )}
      {!!reward && (
        <Image
          source={reward}
          isFullAddress
          contentFit="contain"
          placeholder={<View />}
          style={[styles.reward, Status !== MissionStatus.Continue && styles.belowBadge]}
        />
      )}
      <StatusBadge mission={mission} />
    </View>
  );
}

/**
 * The count, name and summary follow the chosen tab, while the period and the time left are those
 * of the main mission and stay the same on all tabs.
 */
function MissionWords({ shown, main }: { shown: Mission; main: Mission }) {
  useLanguage();
  const partyCount = shown.ChildrenInfo?.PartyCount ?? 0;
  const ranksGroups = shown.StatisticPartyUType === 'GRT';
  const period = cardPeriodText(main);
  // The line with the count is left out for 0 and for a missing count. The number and its text are
  // joined directly, so a blank between them has to come from the text.
  return (
    <View style={styles.words}>
      {partyCount > 0 && (
        <Text size="SmallSize" color="SecondaryTextColor">
          {partyCount + t(ranksGroups ? 'groups_in_this_mission' : 'participants_in_this_mission')}
        </Text>
      )}
      <View>
        <Text size="TextFieldSize" weight="700" numberOfLines={1}>
          {shown.Name}
        </Text>
      </View>
      {!!shown.Summary && <Text>{shown.Summary}</Text>}
      <View style={styles.times}>
        {!!period && (
          <View style={styles.period}>
            <Icon outline="calendar-month-outline" size={16} color="SecondaryTextColor" />
            <Text size="SmallSize" color="SecondaryTextColor">
              {period}
            </Text>
          </View>
        )}
        <Text size="SmallSize" weight="600" style={styles.left}>
          {cardTimeLeft(main)}
        </Text>
      </View>
    </View>
  );
}

interface TabsProps {
  mission: Mission;
  /**
   * Null while the main mission is shown.
   */
  child: Mission | null;
  onChoose: (child: Mission | null) => void;
}

/**
 * The main mission and the first two sub-missions have tabs of their own, and the others share a
 * menu. With five sub-missions, the menu lists the third to the fifth.
 */
function SubMissionTabs({ mission, child, onChoose }: TabsProps) {
  const { Colors, Elevation } = useTheme();
  // The menu is anchored to this bar. `collapsable={false}` keeps Android from removing the native
  // view, without which there would be nothing to measure.
  const bar = useRef<ViewInstance>(null);
  const [isOpen, setOpen] = useState(false);
  const children = mission.Children ?? [];
  const further = children.slice(2);
  const isChosen = (one: Mission) => one.MissionId === child?.MissionId;

  // Just the tabs made by `map` need a key. The tab of the main mission has a fixed place.
  const tab = (title: string, isActive: boolean, choose: () => void, key?: string | number) => (
    <Touchable
      key={key}
      role="tab"
      aria-selected={isActive}
      onPress={choose}
      style={[styles.tab, isActive && { backgroundColor: Colors.PrimaryDarkColor }]}
    >
      <Text
        size="SmallSize"
        weight="600"
        align="center"
        numberOfLines={2}
        color={isActive ? 'DefaultBackground' : 'PrimaryDarkColor'}
      >
        {title}
      </Text>
    </Touchable>
  );
  // A choice from the menu has no visible tab, so the menu's button is highlighted in its place.
  const isFurther = further.some(isChosen);
  return (
    <View
      ref={bar}
      collapsable={false}
      role="tablist"
      style={[styles.tabs, Elevation.Level3, { backgroundColor: Colors.DefaultBackground }]}
    >
      {tab('Ana Görev', !child, () => onChoose(null))}
      {children.slice(0, 2).map((one) => tab(one.Name ?? '', isChosen(one), () => onChoose(one), one.MissionId))}
      {further.length > 0 && (
        <Touchable
          aria-label={t('more')}
          role="tab"
          aria-selected={isFurther}
          eventName={`missions_more_${mission.MissionId}`}
          onPress={() => setOpen(true)}
          style={[styles.tab, styles.more, isFurther && { backgroundColor: Colors.PrimaryDarkColor }]}
        >
          <Icon outline="dots-vertical" size={24} color={isFurther ? 'DefaultBackground' : 'PrimaryDarkColor'} />
        </Touchable>
      )}
      <DropDown title={t('more')} isOpen={isOpen} anchor={bar} onClose={() => setOpen(false)}>
        {further.map((one) => (
          <MenuEntry
            key={one.MissionId}
            isChosen={isChosen(one)}
            onPress={() => {
              // The open state belongs to the tabs and the choice to the card, so a press has to
              // change both.
              setOpen(false);
              onChoose(one);
            }}
          >
            <Text weight={isChosen(one) ? '700' : '400'}>{one.Name}</Text>
          </MenuEntry>
        ))}
      </DropDown>
    </View>
  );
}

/**
 * Imitates the layout of a loaded card. The widths of the first three bars are also their keys and
 * have to differ.
 */
function MissionPlaceholder() {
  const { Colors, Elevation } = useTheme();
  const height = usePictureHeight();
  return (
    <View style={[styles.card, Elevation.Level3, { backgroundColor: Colors.DefaultBackground }]}>
      <Skeleton height={height} radius={0} />
      <View style={styles.words}>
        {(['100%', '70%', '80%'] as const).map((width) => (
          <Skeleton key={width} width={width} height={16} />
        ))}
        <Skeleton height={13} style={styles.description} />
        <Skeleton width="60%" height={13} />
      </View>
    </View>
  );
}

/**
 * `more` and `belowBadge` override values of `tab` and `reward`, so they have to come later in a
 * style array. `more` replaces the equal share of the width with a fixed 50. `left` pushes the
 * remaining time to the right edge, also if there is no period beside it.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 16, borderRadius: 12 },
  picture: { borderTopLeftRadius: 12, borderTopRightRadius: 12, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  brand: { position: 'absolute', top: 12, left: 0, height: 40 },
  reward: { position: 'absolute', top: 12, right: 12, width: 45, height: 45 },
  belowBadge: { top: 55 },
  words: { padding: 12, gap: 6 },
  description: { marginTop: 4 },
  times: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4, marginTop: 2 },
  period: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  left: { marginLeft: 'auto' },
  tabs: {
    alignSelf: 'center',
    width: '95%',
    minHeight: 40,
    marginBottom: 8,
    flexDirection: 'row',
    borderRadius: 8,
    overflow: 'hidden',
  },
  tab: { flex: 1, justifyContent: 'center', paddingHorizontal: 3 },
  more: { flexGrow: 0, flexShrink: 0, flexBasis: 50, alignItems: 'center' },
});

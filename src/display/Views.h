#pragma once

// All screens, panels, list cells and badges of the client by name, so that any of them can
// open any other without including its header:
//
//     display.pushView<ShopView>({{"tab", 1}});
//
// One line for each folder under src/app/views.

// Login
class languageView;
class LoginView;
class ChannelView;
class RoleCreateView;

// Notic
class NoticView;
class NoticeInfoNode;

// MainTown
class MainFootNode;
class MainTitleNode;
class MainTownNode;
class AwardListNode;
class MainTownScrollList;
class MainTownSignRed;
class MainTownMailRed;
class MainTownChallengeRed;
class MainPkgRed;
class MainTownShopRed;

// MainTown/MainTownRed
class FormationRed;
class FamilyRed;
class MysShopMainRed;

// MainTown
class LevelUpView;

// More
class MoreView;

// Chat
class ChatView;
class ChatScrollNode;
class ChatChooseIconNode;

// Role
class RoleInfoView;
class GiftView;
class RoleHeadNode;
class RoleChangeNameNode;
class ChangeHeadNode;
class XiangKuangNode;

// Public
class RoleInfoDetailView;
class RoleInfoCardNode;
class RoleInfoEquipNode;
class RoleInfoTeamNode;
class TupoEffectNode;
class DetailViewTeamNode;
class DetailViewEquipNode;
class DetailViewBloodNode;
class DetailViewAssistNode;
class DetailViewSkillNode;
class DetailViewEnhanceNode;
class ShowHeroSkinNode;

// Bag
class BagView;
class BagCardNode;
class BagSuipianNode;
class BagEquipNode;
class BagItemNode;
class ItemChooseNumNode;
class ItemCopmoseNode;
class ShowHeroSkinNodeDrew;

// Clone
class CloneCardView;
class CloneChooseCardNode;
class CloneEquipView;

// Formation
class FormationView;
class FormationCardNode;
class FormationEquipNode;
class FormationAddRed;
class FormationTeamNode;
class FormationEquipRed;

// Card
class CardUpNode;
class CardLvUpNode;
class CardEvoNode;
class CardExchangeNode;
class CardSkillUpNode;
class CardCriSkillNode;
class ChooseCriSkillNode;
class CardBianshengNode;
class CardFateAssistView;
class FateListIcon;
class CardAssistChooseNode;
class CardExchangeSkin;

// Card/CardRed
class CardSkillTabRed;
class CardCriSkillTabRed;
class CardTupoTabRed;

// Equip
class EquipExchangeNode;
class EquipView;
class EquipLevelUpNode;
class EquipEvoNode;
class EquipWekeNode;

// Equip/EquipEffect
class EquipEvoEffect;
class EquipLvUpEffect;
class EquipWakeEffect;

// Equip/EquipRed
class EquipEvoTabRed;
class EquipWakeTabRed;

// Blood
class BloodView;
class BloodListNode;
class BloodChooseView;
class BloodInfoView;
class BloodUpView;
class BloodSummonView;
class BloodDrawSummonView;
class BloodPkgView;

// Challenge
class ChallengeView;
class ChallengeListNode;
class ChallengeReward;
class ChallengeShopNode;
class ChallengeRankNode;
class ChallengeServerInfoNode;
class ArenaRed;
class ChallengeTownRed;
class WorldBossRed;
class WarfareRed;
class WorldCrossRed;
class ArenaCrossRed;
class StrongestKorvanRed;

// WorldBoss
class WorldBossView;
class WorldBossCorssView;
class WorldBossBloodRed;
class WorldBossAwardRed;

// Arena
class ArenaView;
class ArenaListNode;
class ArenaRankNode;
class ArenaReportNode;

// ArenaCross
class ArenaCrossView;
class ArenaCrossListNode;

// StarWar
class StarWarView;
class StarWarMainCell;
class StarWarCellInfo;
class StarWarRankNode;
class StarWarRankCellNode;

// ChallengeTower
class ChallengeTowerView;
class ChallengeChooseNode;
class ChallengeTowerBox;
class ChallengeTowerBuff;
class ChallengeTowerSaodang;

// WarFare
class WarFareView;
class WarFareSaodangNode;

// StrongestKorvan
class StrongestKorvanView;
class StrongestKorvanChooseHelperNode;

// MatchBattle
class MatchBattleCampNode;
class MatchBattleChooseCampNode;
class MatchBattleView;
class MatchBattleFighterCell;
class MatchBattlePreChampion;

// shop
class ShopView;
class ShopItemNode;
class ShopScrollNode;
class ShopChooseNumberNode;
class ShopDrawNode;
class ShopDrawAnimationNode;
class ShopDiamondDrawNode;
class ShopGoldDrawNode;
class SummonShopNode;

// SignIn
class SingInView;
class SignInScrollNode;

// Vip
class RechargeView;
class VipNode;
class FirstPayView;

// Vip/WzFirstPay
class FirstPayWZView;
class FirstPayWZPageNode;

// FB
class FBView;
class FBCommonNode;
class FBJYNode;
class FBActiveNode;
class FBStageNode;
class FBChooseNode;
class FBBoxRew;
class FBActiveChooseNode;
class FBSandangNode;

// Battle
class BattleView;
class BattleBgNode;
class BattleBgImgNode;
class GameFightCard;
class FightCardNodeUtil;
class BattleUI;
class BattleOpenEft;
class BattleHeadNode;
class BattleTalkNode;
class BattleBuffUtil;
class BattelResultNode;

// Task
class TaskView;
class TaskDailyNode;
class TaskMainNode;

// Task/TaskRed
class TaskAwardRed;
class TaskDailyRed;
class TaskMainRed;

// Mail
class MailView;
class MailListNode;

// MysteryShop
class MysteryShopView;

// Resolve
class ResolveView;
class ResolveCardNode;
class ResolveEquipNode;
class ResolveExclusiveNode;
class ResolveSkillNode;
class ResolveChooseNode;

// Search
class SearchItemNode;
class SearchEquipNode;

// Friend
class FriendView;
class FriendScrollNode;
class FriendRecommedNode;
class FriendAddNode;

// Friend/FriendRed
class FriendMoreRed;
class FriendMainRed;
class FriendListRed;
class FriendAppliRed;

// Report
class ReportView;

// Family
class FamilyView;
class FamilyInfoView;
class FamilyInfoNode;
class FamilySetView;
class FamilySetNotic;
class FamilyApprovalView;
class FamilyListView;
class FamilyMemberView;
class FamilyHeroView;
class FamilyCreatView;
class FamilyRankView;
class FamilyShopNode;
class FamilyFightNode;

// Family/FamilyRed
class FamilyInfoRed;
class FamilyStageRed;
class FamilyStageRewardRed;
class FamilySignRed;
class FamilyStageCalAwardRed;

// Family
class FamilySuipianNode;
class FamilySuipianChooseNode;

// Info
class ItemInfoView;
class CardInfoNode;
class EquipInfoNode;
class BloodInfoNode;
class HeroInfoView;
class SkillInfoNode;

// SevenDays
class SevenDaysView;
class SevenDayBtn;
class SevenDaysScrollNode;
class SevenDayListNode;
class SevneDayHuoyuedu;
class SevenDayListRed;
class SevenDayTabRed;
class SevenDayMainRed;

// Activity/OpenArena
class OpenArenaView;
class ActiveArenaRankNode;

// Activity/Energy
class ActiveEnergyView;

// Activity/SevenDayLogin
class SevenDayLoginView;
class SevenDayLoginNode;
class SevenDayPayNode;

// Activity/DailyLogin
class DailyLoginView;
class DailyLoginNode;
class DailyLoginMainRed;

// Activity/LuckyCat
class ActiveLuckyCatView;
class ActiveLuckyCatNumNode;

// Activity/PointShop
class ActivePointShopView;
class ActivePointShopCellNode;

// Activity/ActiveShop
class ActiveShopView;
class ActiveShopNode;
class ActiveShopCellNode;

// Activity/CostRank
class ActiveCostRankView;
class ActiveCostRankNode;

// Activity/ActivePay
class ActivePayView;
class ActivePayNode;
class ActivePayCellNode;
class ActivePayMainRed;
class ActivePayAddTabRed;
class ActivePayOnceTabRed;
class ActivePayDayTabRed;

// Activity/ActiveCost
class ActiveCostView;
class ActiveCostNode;
class ActiveCostCellNode;
class ActiveCostMainRed;

// Activity/ActivePayOpenServer
class ActivePayOpenServerView;
class ActivePayOpenServerNode;
class ActivePayOpenServerCellNode;

// Activity/ActiveWheel
class ActiveWheelView;
class WheelBoxNode;
class WheelBoxInfo;
class WheelRoundNode;

// Activity/ActiveBingo
class ActiveBingoView;
class BingoBoxNode;
class BingoBoxInfo;

// Activity
class ActiveFundMainNode;
class ActiveBBTNode;

// Fate
class FateView;

// Enhance
class EnhanceMainNode;
class EnhanceCardPage;

// guide
class GuideView;

// Battle/result
class FBResult;
class BattleDamageNode;

// Help
class HelpView;

// Rank
class RankView;
class RankPageNode;

// Book
class BookView;
class BookCardNode;
class BookExclusiveNode;
class BookSkillNode;
class BookEquipNode;
class BookBuffView;
class BookBuffPageNode;

#pragma once

// The views that are named outside their own folder under src/app/views, so that they can be
// opened without their header:
//
//     display.pushView<ShopView>({{"tab", 1}});
//
// An edit here rebuilds every screen, so what only its own folder opens stays out.

// Activity
class ActiveBBTNode;
class ActiveBingoView;
class ActiveCostRankView;
class ActiveCostView;
class ActiveEnergyView;
class ActiveFundMainNode;
class ActiveLuckyCatView;
class ActivePayOpenServerView;
class ActivePayView;
class ActivePointShopView;
class ActiveShopView;
class ActiveWheelView;
class DailyLoginView;
class OpenArenaView;
class SevenDayLoginView;
class SevenDaysView;
class SingInView;
class TaskView;

// Arena
class ArenaCrossView;
class ArenaReportNode;
class ArenaView;

// Bag
class BagView;

// Battle
class BattleTalkNode;

// Blood
class BloodDrawSummonView;
class BloodPkgView;
class BloodSummonView;
class BloodView;

// Book
class BookBuffView;
class BookView;

// Card
class CardExchangeSkin;
class CardUpNode;
class ChooseCriSkillNode;

// Challenge
class ArenaRankNode;
class ChallengeRankNode;
class ChallengeReward;
class ChallengeServerInfoNode;
class ChallengeShopNode;
class ChallengeView;

// ChallengeTower
class ChallengeChooseNode;
class ChallengeTowerView;

// Chat
class ChatView;

// Clone
class CloneCardView;
class CloneChooseCardNode;
class CloneEquipView;

// Equip
class EquipExchangeNode;
class EquipView;

// FB
class FBActiveChooseNode;
class FBBoxRew;
class FBChooseNode;
class FBSandangNode;
class FBView;

// Family
class FamilyCreatView;
class FamilyFightNode;
class FamilyInfoView;
class FamilyListView;
class FamilySetNotic;
class FamilySetView;
class FamilyShopNode;
class FamilyView;

// Formation
class CardAssistChooseNode;
class CardExchangeNode;
class CardFateAssistView;
class FateView;
class FormationView;
class HeroInfoView;
class RoleInfoDetailView;

// Friend
class FriendView;

// Guide
class GuideView;

// Help
class HelpView;

// Info
class BloodInfoNode;
class CardInfoNode;
class EquipInfoNode;
class ItemInfoView;
class ShowHeroSkinNode;
class ShowHeroSkinNodeDrew;
class SkillInfoNode;

// Login
class ChannelView;
class LoginView;
class RoleCreateView;
class languageView;

// Mail
class MailListNode;
class MailView;

// MainTown
class AwardListNode;
class LevelUpView;
class MainFootNode;
class MainTitleNode;
class MainTownNode;

// More
class MoreView;

// Notice
class NoticView;

// Rank
class RankView;

// Report
class ReportView;

// Resolve
class ResolveView;

// Role
class RoleHeadNode;
class RoleInfoView;

// Search
class SearchEquipNode;
class SearchItemNode;

// Shop
class MysteryShopView;
class ShopChooseNumberNode;
class ShopDrawAnimationNode;
class ShopDrawNode;
class ShopItemNode;
class ShopView;

// StarWar
class StarWarCellInfo;
class StarWarView;

// StrongestKorvan
class StrongestKorvanChooseHelperNode;
class StrongestKorvanView;

// Vip
class FirstPayView;
class FirstPayWZView;
class RechargeView;
class VipNode;

// WarFare
class WarFareView;

// WorldBoss
class WorldBossCorssView;
class WorldBossView;

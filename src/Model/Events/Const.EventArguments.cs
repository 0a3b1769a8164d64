/*
 * Carries the data of named events from a sender to its listeners as small mutable objects. A
 * sender passes an instance to NamedEvents.Send, and the event's handler group hands that same
 * instance to each handler in turn, so a value that one listener writes is seen by the next. Event
 * names aren't tied to these types by the compiler: a listener added through Following.Hear with a
 * type argument is silently skipped when the instance has another type. Sender and listeners of a
 * name therefore have to agree on the class. Some classes just report a change, while others
 * contain nullable fields for a listener to fill in.
 */
using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>The data that is sent with events of the interface and the tutorial. A listener can answer the sender by changing a field. The sender can
/// read the answer immediately after sending the event, because all listeners have finished by then.</content>
public static partial class Const
{
    public sealed class AcitivitySiegeShowEff(bool isShow, int type) : EventArgs
    {
        public bool IsShow = isShow;
        public int Type = type;
    }

    public sealed class ActivitySiegeOpen(int id) : EventArgs
    {
        public int Id = id;
    }

    public sealed class AdvConstructList(bool isAdv, List<string> target) : EventArgs
    {
        public bool isAdv = isAdv;
        /// <summary>
        /// Holds the caller's list itself, not a copy. If the sender or a listener changes the
        /// list, everyone who holds it sees the change.
        /// </summary>
        public List<string> target = target;
    }

    public sealed class AdvEventAck(NewAdvEventack evt) : EventArgs
    {
        public NewAdvEventack evt = evt;
    }

    public sealed class AdvEventChangeState(NetMsg.NewAdvEventData evt) : EventArgs
    {
        public NetMsg.NewAdvEventData evt = evt;

        /// <summary>
        /// Compares both ids as a pair, because neither is enough alone: with Wid 3 and Eid 7, an
        /// adventure with WareId 3 and EventId 8 doesn't match. Here evt means the field, not the
        /// constructor's parameter, so the method follows a later assignment to the field.
        /// </summary>
        public bool IsAbout(AdvantureDataNew.EventData adventure) => (evt.Wid, evt.Eid) == (adventure.WareId, adventure.EventId);
    }

    public sealed class AdvantureEventArgs(ulong id, int wareId, int cityId, Action callback) : EventArgs
    {
        public int WareId = wareId;
        public ulong Id = id;
        public int cityId = cityId;
        /// <summary>
        /// Nothing in this class runs the callback; that is left to whoever receives the event. If
        /// two listeners both call it, it runs twice.
        /// </summary>
        public Action callback = callback;
    }

    public sealed class BioBattleVSData(int heroClass, bool isGoOn) : EventArgs
    {
        public int heroClass = heroClass;
        public bool isGoOn = isGoOn;
    }

    public sealed class CampReqUseFullAndUpdate(CampType type, bool mBool) : EventArgs
    {
        public CampType type = type;
        public bool mBool = mBool;
    }

    public sealed class ChangeGoalEvent(int chapterId, int goalId) : EventArgs
    {
        public int ChapterId = chapterId;
        public int GoalId = goalId;
    }

    public sealed class ChangeHeroIcon(int classid) : EventArgs
    {
        public int classid = classid;
    }

    public sealed class ChangeMainButtonShowed(string btnName, bool isShowed) : EventArgs
    {
        public string BtnName = btnName;
        public bool IsShowed = isShowed;
    }

    public sealed class ChangeMainUIButtonStateEvent(string gridName, string subGridName, bool immediately) : EventArgs
    {
        public string GridName = gridName;
        public string SubGridName = subGridName;
        public bool Immediately = immediately;
    }

    public sealed class ChangeMergeWeapon(int index) : EventArgs
    {
        public int Index = index;
    }

    public sealed class CityForceChange(int cityId) : EventArgs
    {
        public int cityId = cityId;
    }

    public sealed class CityMansionSwitchPanel(string panelName, int classId) : EventArgs
    {
        public string panelName = panelName;
        public int classId = classId;
    }

    public sealed class CityStreetFeastResult(Node obj, bool continueExc) : EventArgs
    {
        public Node obj = obj;
        public bool continueExc = continueExc;
    }

    public sealed class ClearCDByCampType(CampType type) : EventArgs
    {
        public CampType type = type;
    }

    public sealed class DialogUIButtonShowArgs(Node obj) : EventArgs
    {
        public Node obj = obj;
    }

    public sealed class ExchangeTimesData(ReqExChangeTimesAck data) : EventArgs
    {
        public ReqExChangeTimesAck data = data;
    }

    /// <summary>
    /// The last three parameters are all int, so the compiler accepts them in any order. Keep to
    /// biography, chapter, step, or pass them by name.
    /// </summary>
    public sealed class GetCurBioData(bool isHero, int bioId, int chapterId, int stepId) : EventArgs
    {
        public bool IsHero = isHero;
        public int BioId = bioId;
        public int ChapterId = chapterId;
        public int StepId = stepId;
    }

    public sealed class HandInItemQuestState(QuestState state) : EventArgs
    {
        public QuestState state = state;
    }

    public sealed class HeroInfoLevelUpExp(bool isRefresh, int heroExp) : EventArgs
    {
        public bool isRefresh = isRefresh;
        public int heroExp = heroExp;
    }

    public sealed class HeroInfoPropertyUpExp(int type, int level) : EventArgs
    {
        public int Type = type;
        public int Level = level;
    }

    /// <summary>
    /// The constructor takes the city before the item, although the fields are declared the other
    /// way round. Both are int, so swapped arguments compile without a warning.
    /// </summary>
    public sealed class MainUIGoalGoToGuide(GoalType type, int cityId, int itemId) : EventArgs
    {
        public GoalType type = type;
        public int itemId = itemId;
        public int cityId = cityId;
    }

    public sealed class PlayerDispatchTeamIndex(List<int> teamIndex) : EventArgs
    {
        /// <summary>
        /// Copies the list, so the event keeps the selection as it was when the instance was
        /// created. If the sender passes 1 and 2 and later adds 3 to its own list, listeners still
        /// find 1 and 2 here. The list that is passed in must not be null.
        /// </summary>
        public List<int> TeamIndex = [.. teamIndex];
    }

    public sealed class QuestionAnswerResultEvent(int result, ulong checkId) : EventArgs
    {
        public int Result = result;
        public ulong CheckId = checkId;
    }

    public sealed class RefreshActivityButtonEvent(string pageName) : EventArgs
    {
        public string PageName = pageName;
    }

    public sealed class SetHeroDecomSound(bool canPlay) : EventArgs
    {
        public bool CanPlay = canPlay;
    }

    public sealed class SubBuildingEnterArgs(bool enter) : EventArgs
    {
        public bool enter = enter;
    }

    public sealed class TutorialClickHeroIndex(int index) : EventArgs
    {
        public int index = index;
    }

    public sealed class UpdateAtlasBuffData(int classId) : EventArgs
    {
        public int classId = classId;
    }

    public sealed class UpdateMainQuestState(long questId, bool isExecuteElse) : EventArgs
    {
        public long questId = questId;
        public bool isExecuteElse = isExecuteElse;
    }

    public sealed class UpdateQuestHandInAward(Award data) : EventArgs
    {
        public Award data = data;
    }

    /// <summary>
    /// Both ids are long, so the order of the arguments matters: first the weapon, then the hero.
    /// </summary>
    public sealed class WeaponChangeHeroEvent(long weaponId, long heroUId) : EventArgs
    {
        public long WeaponId = weaponId;
        public long HeroUId = heroUId;
    }

    public sealed class WorldWarBuildingData(Sieges.WorldWarSceneBuildingState state) : EventArgs
    {
        public Sieges.WorldWarSceneBuildingState state = state;
    }

    public sealed class WorldWarSceneForceData(Sieges.WorldWarSceneMyForce force) : EventArgs
    {
        public Sieges.WorldWarSceneMyForce force = force;
    }

    public sealed class WorldWarSceneAgentData(int uid, bool isInBattle) : EventArgs
    {
        public int Uid = uid;
        public bool IsInBattle = isInBattle;
    }

    /// <summary>
    /// Has the same shape as WorldWarSceneAgentData, an id and a flag, but must stay a separate
    /// type. A listener that was registered for one of them with a type argument isn't called for
    /// the other.
    /// </summary>
    public sealed class WorldWarSceneAgentSelectData(int uid, bool isSelect) : EventArgs
    {
        public int Uid = uid;
        public bool IsSelect = isSelect;
    }

    public sealed class WorldWarSceneReportData(long teamIndex, string name, bool defeated) : EventArgs
    {
        public long TeamIndex = teamIndex;
        public string Name = name;
        public bool Defeated = defeated;
    }

    /// <summary>
    /// The constructor takes no value, so a new instance starts without a block. If the event has
    /// no handlers, Send returns without calling anything and the sender still reads -1. If several
    /// listeners write the field, the last one wins.
    /// </summary>
    public sealed class WorldWarSelectBlockArgs : EventArgs
    {
        /// <summary>The selected block of the siege map. -1 if there is none.</summary>
        public int BlockId = -1;
    }

    public sealed class CityHallSwitchPanel(string panelName, object? obj, ActionResult? cb) : EventArgs
    {
        public string panelName = panelName;
        /// <summary>
        /// Untyped, so the compiler can't check what the sender passes. A listener has to test the
        /// type, and allow for null, before using it.
        /// </summary>
        public object? obj = obj;
        /// <summary>
        /// May be null when the sender doesn't need the result, so test it before calling.
        /// </summary>
        public ActionResult? cb = cb;
    }

    /// <summary>
    /// Requests the emblem for a kind of office, such as civil or military. The page about ranks answers by setting <see cref="retIcon"/>.
    /// </summary>
    public sealed class CityTitleRankGetData(TitleType type, Panel? retpanel = null, Image? retIcon = null) : EventArgs
    {
        public TitleType type = type;
        public Panel? retpanel = retpanel;
        /// <summary>
        /// Stays null if no listener answers, so the sender has to check it after sending.
        /// </summary>
        public Image? retIcon = retIcon;
    }

    /// <summary>Asks the open page for the button that leads to the player's current goal. The page answers by setting the fields.</summary>
    public sealed class MainUIGoalGetButton(Node? button = null, Panel? panel = null) : EventArgs
    {
        /// <summary>
        /// Null after sending means that no listener supplied a button, for example because no
        /// handler is registered for the event.
        /// </summary>
        public Node? Button = button;
        public Panel? Panel = panel;
    }

    /// <summary>
    /// Asks for the node on which to show a visual effect. Depending on <paramref name="index"/>, this is the button of a city building or a hero's
    /// painting. The page that contains the node answers by setting <see cref="trans"/> and <see cref="panel"/>.
    /// </summary>
    /// <param name="index">Index of the building in the city's list of buildings, or -1 for the painting.</param>
    public sealed class MainUIGoalGetCityData(Node? trans, Panel? panel, int index) : EventArgs
    {
        /// <summary>
        /// The sender may pass null here and has to expect null afterwards, because a listener that
        /// doesn't have the requested node can leave the field alone.
        /// </summary>
        public Node? trans = trans;
        public Panel? panel = panel;
        public int index = index;
    }

    /// <summary>
    /// Unlike the two requests above, this one takes a node and a panel that can't be null. A
    /// sender that got them from such a request has to check the answer before creating this
    /// object.
    /// </summary>
    public sealed class MainUIGoalSetGuideEffect(Node obj, GoalType type, Panel panel) : EventArgs
    {
        public Node obj = obj;
        public GoalType type = type;
        public Panel Panel = panel;
    }
}

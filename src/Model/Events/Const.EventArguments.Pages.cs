using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>
    /// Sent before the reward page opens. A page that shows the reward itself sets <see cref="isOpen"/> to false, so that the reward page stays
    /// closed.
    /// </summary>
    public sealed class GiveAwardArgs(AwardInfo awardInfo, bool isOpen) : EventArgs
    {
        public AwardInfo awardInfo = awardInfo;
        public bool isOpen = isOpen;
    }

    public sealed class ChangeShopType(ShopShowUIType type, int itemId) : EventArgs
    {
        public ShopShowUIType type = type;
        public int itemId = itemId;
    }

    public sealed class ShowHintData(HintData info) : EventArgs
    {
        public HintData Info = info;
    }

    /// <summary>Sent when the player has asked a person for an adventure. Contains the new adventure, or null if there is none.</summary>
    public sealed class AdvEventUpdate(AdvantureDataNew.EventData? data) : EventArgs
    {
        public AdvantureDataNew.EventData? data = data;
    }

    public sealed class BioInputData(BiographyInputData data) : EventArgs
    {
        public BiographyInputData data = data;
    }

    /// <summary>Asks the page of the city hall for its quests. The page adds them to <see cref="questDatas"/>.</summary>
    public sealed class GetQuestDatas(List<LocalQuestData> questDatas) : EventArgs
    {
        public List<LocalQuestData> questDatas = questDatas;
    }

    public sealed class HeroSkillUpLevelUp(List<SelectedPropDetail> items) : EventArgs
    {
        public List<SelectedPropDetail> Items = items;
    }

    public sealed class HuoYueChangeTab(HuoYueType type) : EventArgs
    {
        public HuoYueType HuoYueType = type;
    }

    public sealed class InitPutOutPanel(LocalPropData propData, long questID) : EventArgs
    {
        public LocalPropData propData = propData;
        public long questID = questID;
    }

    public sealed class QuestTaskData(LocalQuestData? quest, bool isPutOut) : EventArgs
    {
        public LocalQuestData? quest = quest;
        public bool isPutOut = isPutOut;
    }

    public sealed class SkillChangeData(SkillState type, int skillId, int skillPos, bool isLevelUp) : EventArgs
    {
        public SkillState type = type;
        public int skillId = skillId;
        public int skillPos = skillPos;
        public bool IsLevelUp = isLevelUp;
    }

    public sealed class VSChooseMyHeroData(LocalHeroData heroData) : EventArgs
    {
        public LocalHeroData heroData = heroData;
    }

    public sealed class WorldTaskInitData(TaskType type) : EventArgs
    {
        public TaskType type = type;
    }
}

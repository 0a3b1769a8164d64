using Hufu.Game.State;
using Shareproto;

namespace Hufu.Game.Ui;

/// <content>Data for pages about advisers, adventures, sieges, heroes and weapons.</content>
public static partial class MenuHelper
{
    /// <summary>Why the player travels to a city. The panel about the journey shows this reason.</summary>
    public enum MoveInfoType
    {
        FirstGoCity = 0,
        QuestGoCity = 1,
    }

    public sealed class MoveInfoUIArgs(MoveInfoType info) : EventArgs
    {
        public MoveInfoType moveInfoType = info;
    }

    public sealed class CountryWarAgentDataWrapper(int index, bool isCountryWar)
    {
        public int Index = index;
        public bool IsCountryWar = isCountryWar;
    }

    public sealed class BorderAgentDataWrapper(List<int> index, int cityId, bool isAgentPanelEnter, int firstTeamId)
    {
        public List<int> TeamId = index;
        public int CityId = cityId;
        public bool IsAgentPanelEnter = isAgentPanelEnter;
        public int FirstTeamId = firstTeamId;
    }

    public sealed class MilitaryFieldWrapper(WorkAgentType type, Action? callBack)
    {
        public WorkAgentType AgentType = type;
        public Action? Confirm = callBack;
    }

    public sealed class BarbariansInfoDataWrapper(ulong id)
    {
        public ulong Id = id;
    }

    public sealed class WorldHeroChallengeWrapper(ulong id)
    {
        public ulong DataUID = id;
    }

    public sealed class QuestionAnswerPanelWrapper
    {
        public int HeroClass;

        /// <summary>
        /// Id of a dialog. The page shows a picture of the dialog's first speaker. If the id is 0, the page shows the hero <see cref="HeroClass"/>
        /// instead.
        /// </summary>
        public int Talk;

        public int QaId;
        public ulong CheckId;
    }

    public sealed class WorldWarAttackBlockDataWrapper(int blockId, int agentId, uint targetAgentId)
    {
        public int BlockId = blockId;
        public int AgentId = agentId;
        public uint TargetAgentId = targetAgentId;
    }

    public sealed class WeaponDetailDataWrapper(long id, int sortType = -1, int weaponType = -1, int filterType = -1)
    {
        public long Id = id;
        public int SortType = sortType;
        public int WeaponType = weaponType;
        public int FilterType = filterType;
    }

    public sealed class WeaponSelectHeroWrapper(long id)
    {
        public long Id = id;
    }

    public sealed class WeaponFrequentDetailWrapper(int id)
    {
        public int Id = id;
    }

    /// <summary>Data for the page on which the player chooses heroes to give up, in order to raise the stars of another hero.</summary>
    public sealed class HeroStarUpSelectDataWrapper(
        LocalHeroData hero, List<long> selectHeroes, Action<List<long>>? callback, TroopPageType type = TroopPageType.TEAM, List<LocalHeroData>? heroList = null)
    {
        public LocalHeroData Hero = hero;
        public List<long> SelectHeroes = selectHeroes;
        public Action<List<long>>? Callback = callback;
        public TroopPageType mPageType = type;
        public List<LocalHeroData>? HerosList = heroList;
    }
}

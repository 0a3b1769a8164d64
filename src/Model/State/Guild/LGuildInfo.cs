using NetMsg;

namespace Hufu.Game.State;

/// <summary>A guild. <see cref="totalContribution"/> and the properties below it are only set for the player's own guild.</summary>
public sealed class LGuildInfo
{
    /// <summary>The type of history entries about donations. Pages show donations in a separate list.</summary>
    private const int Contribute = (int)GuildHistoryType.EnumGuildHistoryTypeContribute;

    public ulong LegionId { get; private set; }

    public int forceId { get; private set; }

    public int iconId { get; private set; }

    public string legionName { get; private set; } = "";

    /// <summary>Full name of the guild's leader.</summary>
    public string headName { get; private set; } = "";

    public int legionLevel { get; private set; }

    public int titleId { get; private set; }

    public int onlineNum { get; private set; }

    public int totalNum { get; private set; }

    public int cityId { get; private set; }

    public int power { get; private set; }

    public bool isautoAccept { get; set; }

    /// <summary>Whether the player has applied to join this guild.</summary>
    public bool isApply { get; set; }

    /// <summary>The guild's announcement. This property and <see cref="declare"/> contain either a text or a localization key.</summary>
    public string announce { get; set; } = "";

    public string declare { get; set; } = "";

    public int totalContribution { get; private set; }

    /// <summary>Seconds until members get their next salary.</summary>
    public int SalaryRemainTime { get; private set; }

    public int SalaryFoot { get; private set; }

    public int SalaryCoin { get; private set; }

    public int SalaryGold { get; private set; }

    public int SummonsNum { get; set; }

    public int SummonsValue { get; private set; }

    /// <summary>The guild's history without donations, latest first.</summary>
    public List<GuildHistoryInfo> historyList { get; } = [];

    /// <summary>The donations of members, latest first.</summary>
    public List<GuildHistoryInfo> donateHisList { get; } = [];

    public List<GuildStoreInfo> guildStoreList { get; } = [];

    /// <summary>The rights of each post in the guild.</summary>
    public List<GuildPrivilege> GuildPrivileges { get; } = [];

    public void Take(GuildInfo info)
    {
        LegionId = info.GuildId;
        forceId = (int)info.Force;
        iconId = (int)info.Icon;
        legionName = info.GuildName;
        headName = info.PresidentName;
        legionLevel = (int)info.Level;
        titleId = (int)info.Title;
        onlineNum = (int)info.OnlineNum;
        totalNum = (int)info.TotalNum;
        cityId = (int)info.City;
        power = (int)info.Power;
        announce = info.Announce;
        declare = info.Declare;
        isautoAccept = info.IsAutoAccept;
        isApply = info.IsApply;
    }

    public void TakeOwn(GuildInfo info)
    {
        Take(info);
        totalContribution = (int)info.TotalContribution;
        SummonsNum = (int)info.ComeCount;
        SummonsValue = (int)info.ComeAmount;
        Replace(GuildPrivileges, info.PrivilegeList?.PrivilegeList);
        Replace(historyList, info.HistoryList?.HistoryList.Reverse().Where(static entry =>
            entry.Type != Contribute && Core.Util.CheckGuildMsgReady(entry.Type, entry.Param)));
        Replace(donateHisList, info.ContributeRecord?.HistoryList.Reverse());
        Replace(guildStoreList, info.StoreList?.GuildStoreList);
    }

    public void TakeSalary(GuildInfo info, GuildSalaryInfo? salary)
    {
        SalaryRemainTime = (int)info.SalaryRemainSec;
        if (salary == null)
            return;
        SalaryFoot = (int)salary.Food;
        SalaryCoin = (int)salary.Coin;
        SalaryGold = (int)salary.Gold;
    }

    private static void Replace<TItem>(List<TItem> list, IEnumerable<TItem>? items)
    {
        list.Clear();
        list.AddRange(items ?? []);
    }
}

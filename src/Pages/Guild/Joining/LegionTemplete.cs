using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Guild;

/// <summary>A guild in the list of those that a player can join.</summary>
public sealed class LegionTemplete : Component
{
    /// <summary>Two lines.</summary>
    private const int LongestMotto = 44;

    public Label LegionName;
    public Label Motto;
    public Label LegionHeadName;
    public Label LegionPeopleNumber;
    public Label LegionLevel;
    public Button ApplyButton;

    /// <summary>The player has asked already.</summary>
    public Node HavedApply;

    public Node SelectedBg;
    public Node MaxMember;

    /// <summary>Like "23/32". Nothing for a level that the tables don't know.</summary>
    internal static string MembersOf(LGuildInfo guild) => MostIn(guild) is { } most ? $"{guild.totalNum}/{most}" : "";

    public void Show(LGuildInfo guild, bool isChosen, Action choose, Action apply)
    {
        var isFull = guild.totalNum >= MostIn(guild);
        LegionName.Text = guild.legionName;
        Motto.Text = Util.OnOneLine(Util._T(guild.declare), LongestMotto);
        LegionHeadName.Text = Util.GetNickName(guild.headName);
        LegionPeopleNumber.Text = MembersOf(guild);
        LegionLevel.Text = Wording.Level(guild.legionLevel);
        SelectedBg.Active = isChosen;
        MaxMember.Active = isFull;
        HavedApply.Active = !isFull && guild.isApply;
        ApplyButton.Node.Active = !isFull && !guild.isApply;
        ApplyButton.Click.Set(apply);
        Events.Of(Node).Click.Set(choose);
    }

    private static int? MostIn(LGuildInfo guild) => GuildLevelDataTable.Instance.find(row => row.Level == guild.legionLevel)?.MemberNumber;
}

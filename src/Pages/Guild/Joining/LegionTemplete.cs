using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Guild;

/// <summary>A guild in the list of guilds that the player can join.</summary>
public sealed class LegionTemplete : Component
{
    /// <summary>Number of characters of the guild's motto that fit in two lines.</summary>
    private const int LongestMotto = 44;

    public Label LegionName;
    public Label Motto;
    public Label LegionHeadName;
    public Label LegionPeopleNumber;
    public Label LegionLevel;
    public Button ApplyButton;

    /// <summary>Shown if the player has already applied to this guild.</summary>
    public Node HavedApply;

    public Node SelectedBg;
    public Node MaxMember;

    /// <summary>Returns the number of members and the limit, such as "23/32". Empty if the tables don't contain the guild's level.</summary>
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

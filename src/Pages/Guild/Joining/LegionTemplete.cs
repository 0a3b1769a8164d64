using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Guild;

/// <summary>A guild in the list of those that a player can join.</summary>
public sealed class LegionTemplete : Component
{
    public Label LegionName;
    public Label LegionHeadName;
    public Label LegionPeopleNumber;
    public Label LegionLevel;
    public Button ApplyButton;

    /// <summary>The player has asked already.</summary>
    public Node HavedApply;

    public Node SelectedBg;
    public Node MaxMember;

    public void Show(LGuildInfo guild, bool isChosen, Action choose, Action apply)
    {
        var most = GuildLevelDataTable.Instance.find(row => row.Level == guild.legionLevel)?.MemberNumber ?? int.MaxValue;
        var isFull = guild.totalNum >= most;
        LegionName.Text = guild.legionName;
        LegionHeadName.Text = Util.GetNickName(guild.headName);
        LegionPeopleNumber.Text = most == int.MaxValue ? "" : $"{guild.totalNum}/{most}";
        LegionLevel.Text = Wording.Level(guild.legionLevel);
        SelectedBg.Active = isChosen;
        MaxMember.Active = isFull;
        HavedApply.Active = !isFull && guild.isApply;
        ApplyButton.Node.Active = !isFull && !guild.isApply;
        ApplyButton.Click.Set(apply);
        Events.Of(Node).Click.Set(choose);
    }
}

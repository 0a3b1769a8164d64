using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Guild;

/// <summary>Shows the member's salary and the parts that it consists of.</summary>
public sealed class GuildSalary : GuildPage
{
    private const int FoodOfDay = 100;
    private const int CoinOfDay = 500;

    public Node ColliderBg;
    public Button CloseBtn;
    public Button GetBtn;

    /// <summary>
    /// Four labels that show the food in the salary: the daily base, the bonus for merit, the share of the guild's treasury, and the total. <see
    /// cref="CoinArr"/> and <see cref="GoldArr"/> show the same for coins and gold.
    /// </summary>
    public Label[] FoodArr;

    public Label[] CoinArr;
    public Label[] GoldArr;

    protected override void _init_()
    {
        LeaveBy(ColliderBg, CloseBtn.Node);
        GetBtn.Click.Set(() => this.Ask(MessageId.CSGetGuildSalaryReq, null, LeaveAfterReading));
    }

    protected override void _prepare_()
    {
        var guild = Guild.LegionGuildInfo;
        var days = Guild.MGuildMemberInfo.SalaryDayCnt;
        Write(FoodArr, days * FoodOfDay, guild.SalaryFoot - days * FoodOfDay, 0, guild.SalaryFoot);
        Write(CoinArr, days * CoinOfDay, guild.SalaryCoin - days * CoinOfDay, 0, guild.SalaryCoin);
        Write(GoldArr, 0, 0, guild.SalaryGold, guild.SalaryGold);
    }

    protected override void Leave() => LeaveAfterReading();

    private static void Write(Label[] labels, params ReadOnlySpan<int> numbers)
    {
        for (var i = 0; i < labels.Length; i++)
            labels[i].Text = $"{numbers[i]}";
    }
}

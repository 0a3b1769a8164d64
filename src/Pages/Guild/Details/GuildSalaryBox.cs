using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Guild;

/// <summary>
/// The chest with the salary that a member gets from the guild. It shines if a salary can be collected. Otherwise it shows the time until the next
/// one.
/// </summary>
public sealed class GuildSalaryBox : PagePart
{
    public GuildEntry Entry;
    public Node Glow;

    private int lastTime;

    public void Show(LGuildInfo guild, int days)
    {
        var isReady = (guild.SalaryCoin, guild.SalaryFoot, guild.SalaryGold) != (0, 0, 0);
        lastTime = isReady ? 0 : guild.SalaryRemainTime;
        Entry.RedPoint.Active = isReady;
        ShowReady(isReady, isReady ? Util.Fill("LOC_UI_GUILDDETAILINFO_CAN_GET_SALARY", days) : Countdown());
    }

    protected override void OnWake() => Entry.Open.Click.Set(static () => MenuManager.Instance.showPage(Const.Menu.PAGE_GUILD_SALAY));

    protected override void Follow(Following on) => on.Every(1, Count);

    private string Countdown() => Util.Fill("LOC_UI_GUILDDETAILINFO_CAN_GET_LATER", Util.ConvertToBigTime(lastTime));

    private void Count()
    {
        if (lastTime < 1)
            return;
        lastTime--;
        if (lastTime >= 1)
        {
            Entry.Status.Text = Countdown();
            return;
        }

        // The salary can be collected now, but only the server knows the amount. Show a general text until the new data arrives.
        ShowReady(isReady: true, Util._T("LOC_UI_GUILDDETAILINFO_cCAN_GET_ONE_DAT_SALARY"));
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_HOS_UPDATE);
    }

    private void ShowReady(bool isReady, string status)
    {
        Entry.Icon.Gray = !isReady;
        Entry.Open.Disabled = !isReady;
        Glow.Active = isReady;
        Entry.Status.Text = status;
    }
}

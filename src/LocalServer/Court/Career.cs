using Hufu.LocalServer.Account;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.Social;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Court;

/// <summary>
/// A player's career at court: the office that they have applied for, and the daily letters with the salary for their current office.
/// </summary>
internal sealed class Career : RulerPart
{
    /// <summary>Id of the office that the player has applied for in the next election; 0 if none.</summary>
    public uint Wanted { get; set; }

    public void Appoint(uint office)
    {
        Player.Record.Title = office;
        Player.Report(new HeroGrown());
    }

    /// <summary>Sends the player a letter from the court.</summary>
    public void Write(MailType type, string title, string content, Award? award = null) =>
        Player.Get<MailBox>().Receive(type, Realm.Say("The Chancellery", "尚书台"), title, content, award);

    [Hears]
    private static void PayDaily(Player player, NewDay news)
    {
        for (var day = 0; !player.IsComputer && day < news.PaidDays; day++)
            player.Get<Career>().PaySalary();
    }

    [Hears]
    private static void Furnish(Player player, SampleRuler sample) => player.Get<Career>().PaySalary();

    /// <summary>
    /// Sends the daily salary as a mail. The mail's title must be the text key of the office's name, because the client recognizes the salary by this
    /// title.
    /// </summary>
    private void PaySalary()
    {
        if (Realm.Tables.Get<TitleTitleTable>().findById((int)Player.Record.Title) is not { } office)
            return;
        var thanks = Realm.Say("The court thanks you for your service. Your salary is enclosed.", "朝廷感念您勤勉奉公，特奉上今日俸禄。");
        Write(MailType.TitleMail, office.TitleName, thanks, Treasury.Reckon(Player, office.AwardID));
    }
}

/*
 * Picks a random speech for a moment of the banquet, fills in the names and shows it in the dialog
 * page. The public methods choose the type of speech, by rank or normal banquet where both exist,
 * and return a Wait that BanquetUI yields on until the speech is over. BanquetUI creates a new
 * instance each time it prepares its page, so a skip lasts for one visit.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Recruiting;

/// <summary>Shows what the host and the heroes say at a banquet.</summary>
internal sealed class BanquetSpeeches(BanquetBanquetData? row)
{
    /// <summary>
    /// Serves as hero id and as hero class: if the table has no hero for an id, the speech is given
    /// with this class.
    /// </summary>
    private const int Host = -1;

    private bool isSpeaking;

    /// <summary>Whether the player has skipped a speech.</summary>
    public bool IsJumped { get; private set; }

    private bool IsForRank => row is { IsTitleRank: true };

    public Wait Opening() => Say(IsForRank ? BanquetDialogType.RankOpening : BanquetDialogType.NormalOpening);

    public Wait Greeting(int heroId) => Say(IsForRank ? BanquetDialogType.RankCongratulation : BanquetDialogType.NormalCongratulation, heroId);

    public Wait Welcome() => Say(IsForRank ? BanquetDialogType.RankToast1 : BanquetDialogType.NormalToast1);

    public Wait Toast() => Say(IsForRank ? BanquetDialogType.RankToast2 : BanquetDialogType.NormalToast2);

    public Wait Oath(int heroId) => Say(BanquetDialogType.Get, heroId);

    public Wait Farewell(int heroId) => Say(BanquetDialogType.Leave, heroId);

    public void BreakOff()
    {
        if (isSpeaking)
            MenuManager.Existing?.hidePage(PAGE_DIALOG);
        isSpeaking = false;
    }

    private Wait Say(BanquetDialogType type, int heroId = Host) => Wait.For(Speak(type, HeroHeroTable.Instance.findById(heroId)?.Class ?? Host));

    private IEnumerator<Wait> Speak(BanquetDialogType type, int heroClass)
    {
        // Without a speech of this type the Wait ends at once, so the scene simply goes on.
        if (DialogBanquetDialogTable.Instance.findByType(type)?.Dialogs is not { Length: > 0 } speeches)
            yield break;
        // Another dialog may hold the page. The flag is set after this wait, so that BreakOff
        // doesn't close a dialog that isn't ours.
        yield return Wait.Until(static () => !MenuManager.Instance.IsTaken(PAGE_DIALOG));
        isSpeaking = true;
        MenuHelper.ShowDialogPage(
            speeches[Chance.Any.Next(speeches.Length)], () => isSpeaking = false, selectedCharacter: heroClass,
            contentProccessor: sentence => ContentProccessor(sentence, heroClass), bioBtnCallBack: () => IsJumped = true, isAutoPlay: true);
        yield return Wait.Until(() => !isSpeaking);
    }

    private string ContentProccessor(string sentence, int heroClass) => sentence
        .Replace("$rank$", Util._T(TitleRankTable.Instance.findByLevel(row?.TitleRank ?? 0)?.RankName ?? ""))
        .Replace("$heroname$", Util.sGetHeroNameByClass(heroClass))
        .Replace("$playername$", Player.PlayerName);
}

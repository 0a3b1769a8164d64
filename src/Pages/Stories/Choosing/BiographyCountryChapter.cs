/*
 * Shows one chapter card as locked, open or finished, judged from the player's saved progress in
 * the country. Init does all the work and can be called again whenever the progress or the page
 * changes. The page reads ChapterId, IsLock and IsRecev afterwards, to turn later cards face down
 * and to open the details, so Init has to run before they mean anything.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialChapter;

namespace Hufu.Pages.Stories;

/// <summary>A chapter of a country's story. A newly opened chapter glows until the player starts it.</summary>
public sealed class BiographyCountryChapter : Component
{
    private const string Glow = "UISfx/effect_ui_guide-quad2_pfb";

    private static readonly string[] ranks = ["ONE", "TWO", "THREE", "FOUR", "FIVE", "SIX", "SEVEN", "EIGHT", "NINE", "TEN"];

    public Image Picture;
    public Sprite BG;
    public Label Name;
    public Label Rank;
    public Node Lock;

    /// <summary>Shown if the chapter can be started.</summary>
    public Node EnterObj;
    public Node Finished;
    public Node SfxParentNode;

    private Node? mSfxObject;

    public int ChapterId { get; private set; }

    /// <summary>Whether the chapter's award has been received.</summary>
    public bool IsRecev { get; private set; }

    /// <summary>
    /// Read back from the lock node, so switching that node elsewhere would also change the card's
    /// logic.
    /// </summary>
    public bool IsLock => Lock.Active;

    /// <param name="varIndex">Position of the chapter in the country's story, from 0.</param>
    public void Init(BiographyCountryChapterData data, int varIndex)
    {
        ChapterId = data.ChapterID;
        var chapters = Player.BiographyData.CountryData.GetValueOrDefault(data.CountryID)?.ChapterData;
        // A condition of 0 means no condition. Otherwise the named chapter must be complete, so
        // with condition 3 a started but unfinished chapter 3 keeps this one locked.
        var isOpen = data.UnlockConditionChapter == 0 || Find(data.UnlockConditionChapter) is { IsComplete: true };
        Lock.Active = !isOpen;
        EnterObj.Active = isOpen;
        // A locked card takes no taps, so its details can't be opened.
        Events.Of(this).Node.Get<HitArea>()!.Enabled = isOpen;
        ChapterPictures.Frame(Picture, data.CountryID, ChapterId);
        Picture.Gray = !isOpen;
        BG.SpriteName = isOpen ? "HeroList_Shi_ZhangBg" : "HeroList_Shi_UnLock";
        var color = isOpen ? "EBDCB6" : "D0D0D0";
        Name.Text = $"[{color}]{Util._T(data.Name)}[-]";
        // Positions count from 0, so 2 gives THREE. A position outside the ten names falls back to
        // ONE.
        Rank.Text = $"[{color}]{Util._T($"LOC_UI_BIOGRAPHYCOUNTRYCHAPTER_{ranks.ElementAtOrDefault(varIndex) ?? ranks[0]}")}[-]";
        // IsRecev follows the saved completion flag, and no separate award state is read.
        Finished.Active = IsRecev = Find(ChapterId) is { IsComplete: true };
        // The glow needs an open chapter without any saved record. A record ends it even if the
        // chapter isn't complete.
        SetSfxEnable(isOpen && Find(ChapterId) == null);
        if (isOpen && !IsRecev)
            Guiding.Show(PAGE_BIO_COUNTRY_CHAPTER, CHAPTER_BIOGRAPHYCOUNTRY_CHAPTER, Node);

        // Gives null both when the country has no saved data and when the chapter has no record in
        // it.
        BiographyChapterData? Find(int chapter) => chapters?.GetValueOrDefault(chapter);
    }

    private void SetSfxEnable(bool isShow)
    {
        // The effect is created only when first needed, then kept and switched on or off.
        if (isShow && mSfxObject == null)
            WorldUISfxHelper.CreateUISfx(Glow, SfxParentNode, Node.GetInParents<Panel>(), ref mSfxObject);
        mSfxObject?.Active = isShow;
    }
}

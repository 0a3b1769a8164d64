/*
 * Fills one card of the hero list from the hero's saved state. init can run many times on the same
 * card, so it sets the texts, colours and nodes anew from the hero's status. For an unlocked hero
 * it then walks through the chapters in SetRedPoint, which reads each chapter's red-dot state from
 * Tips, updates it and writes it back.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Status = Hufu.Game.State.LocalBiographyHeroData.Status;

namespace Hufu.Pages.Stories;

/// <summary>A hero in the list of stories, with the number of finished chapters or the reason why the story is locked.</summary>
public sealed class BioHeroItemUI : Component
{
    /// <summary>
    /// States of a chapter's red dot. An open, unfinished chapter goes from Unknown to Waiting and
    /// keeps that state until it is seen or done.
    /// </summary>
    private const int Unknown = -1;
    private const int Seen = 0;
    private const int Waiting = 1;

    private static readonly Color dark = new(0.5f, 0.5f, 0.5f);

    public Image Paint;
    public Label Name;
    public Label ProgressText;
    public Node LockRoot;
    public Node UnavailableRoot;
    /// <summary>
    /// Not set by init. The page sets it after each fill, because only the page knows the selected
    /// story.
    /// </summary>
    public Node SelectedFrame;
    public Node RedPoint;

    public int HeroClass { get; private set; }

    private static UITipsBio Tips => UIUpdateTips.Instance.uiTipsBio;

    public void init(LocalBiographyHeroData hero)
    {
        HeroClass = hero.HeroClass;
        Util.SetHeroTexture(Paint, HeroClass);
        Name.Text = Util.sGetHeroNameByClass(HeroClass);
        var status = hero.BioHeroStatus;
        UnavailableRoot.Active = status == Status.Unavailable;
        LockRoot.Active = status == Status.Lock;
        ProgressText.Node.Active = status != Status.Unavailable;
        Paint.Gray = status == Status.Unavailable;
        Paint.Color = status == Status.Unlock ? Color.White : dark;
        ProgressText.Text = status == Status.Lock ? Util._T("LOC_UI_BIOHEROITEMUI_GOOD_FEEL_LEVEL1_OPEN") : Progress(hero.BioHeroProgress);
        // Must be cleared first: SetRedPoint assigns it only for open, unfinished chapters, so a
        // dot from an earlier fill could stay.
        RedPoint.Active = false;
        if (status == Status.Unlock)
            SetRedPoint(hero);
    }

    /// <summary>
    /// A share below 1 is clamped at 0 and rounded to a whole percentage, so 0.456 is shown as 46.
    /// </summary>
    private static string Progress(float share) => share >= 1
        ? Util._T("LOC_UI_BIOHEROITEMUI_FINISHED")
        : Util.Fill("LOC_UI_BIOHEROITEMUI_COMPLETE_PROGRESS", (int)MathF.Round(Math.Max(0, share) * 100));

    /// <summary>Shows a red dot if the player hasn't looked at the newest chapter yet.</summary>
    private void SetRedPoint(LocalBiographyHeroData hero)
    {
        foreach (var (id, chapter) in hero.Steps)
        {
            // A finished chapter becomes Seen, and one missing from the saved data becomes
            // Unknown, so it can be announced once it opens. Of several open chapters, the last
            // one decides whether the dot shows.
            var state = Tips.GetBioHeroChapterRedPointState(HeroClass, id);
            if (chapter.IsDone)
                state = Seen;
            else if (!hero.BioHeroData.ChapterData.ContainsKey(id))
                state = Unknown;
            else
                RedPoint.Active = (state = state == Unknown ? Waiting : state) == Waiting;
            Tips.SetBioHeroChapterRedPointState(HeroClass, id, state);
        }
    }
}

/*
 * Fills one country card: its lock, its progress and its red dot. Init works out IsLock first,
 * because the colours and the red dot both depend on it. The red-dot state lives in Tips under the
 * country's id, so it outlasts a refill of the card. The page calls MarkSeen when the country is
 * selected, and it copies the card's name and background for its own heading.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>A country in the list of stories, with the number of finished chapters or the reason why the story is locked.</summary>
public sealed class BiographyCountryCountry : Component
{
    /// <summary>
    /// States of the country's red dot, which goes from Unknown to Waiting when the story is first
    /// found open and unstarted, and to Seen when it is selected.
    /// </summary>
    private const int Unknown = -1;
    private const int Seen = 0;
    private const int Waiting = 1;

    private static readonly Color closed = new(168 / 255f, 168 / 255f, 168 / 255f);
    private static readonly Color complete = new(255 / 255f, 129 / 255f, 4 / 255f);

    public Image BG;
    public Label Name;
    public Label ProgressLabel;
    public Label LockHintLabel;
    public Node LockMaskBg;
    public Node Selected;
    public Node RedPoint;

    public int CountryId { get; private set; }

    public bool IsLock { get; private set; }

    private static UITipsBio Tips => UIUpdateTips.Instance.uiTipsBio;

    /// <summary>Returns the number of chapters of a country's story that the player has finished.</summary>
    public static int CountFinished(int country) =>
        Player.BiographyData.CountryData.GetValueOrDefault(country)?.ChapterData.Values.Count(static chapter => chapter.IsComplete) ?? 0;

    public void Init(BiographyCountryCountryData data)
    {
        CountryId = data.ID;
        BG.Texture = ResourceManager.getPaintBackground(data.IconPaint);
        Name.Text = Util._T(data.Name);
        var isTooEarly = Player.PlayerLevel < data.UnlockLevel;
        // Both conditions must hold: the player's level and the completion that UnlockConditionID
        // asks for.
        IsLock = isTooEarly || !UITipsBio.IsComplete(data.UnlockConditionID);
        // The level is named first. At level 20 with an UnlockLevel of 30, the hint gives 30 even
        // if the other condition is also unmet.
        if (isTooEarly)
            LockHintLabel.Text = Util.Fill("LOC_UI_BIOGRAPHY_COUNTRY_LOCKINFO_2", data.UnlockLevel);
        else
            LockHintLabel.Text = IsLock ? Util._T("LOC_UI_BIOGRAPHY_COUNTRY_LOCKINFO_1") : "";
        BG.Gray = LockMaskBg.Active = IsLock;
        var done = CountFinished(CountryId);
        // The total comes from the chapter table, not from the player's data, which may have no
        // entry for the country.
        var total = BiographyCountryChapterTable.Instance.findByCountryId(CountryId).Count;
        SetProgressLabelColor(done, total);
        ShowNews(isNew: done == 0);
    }

    /// <summary>Marks the country's story as seen, which removes its red dot.</summary>
    public void MarkSeen()
    {
        // Only Waiting turns into Seen. An Unknown state is left alone.
        if (Tips.GetCountryRedPointState(CountryId) == Waiting)
            Tips.SetCountryRedPointState(CountryId, Seen);
        RedPoint.Active = false;
    }

    private void SetProgressLabelColor(int CurrentNumber, int AllNum)
    {
        // The count is capped at the total: 3 of 9 gives 3/9, and 10 of 9 would give 9/9.
        ProgressLabel.Text = $"{Math.Min(CurrentNumber, AllNum)}/{AllNum}";
        var isComplete = CurrentNumber >= AllNum;
        var unfinished = IsLock ? closed : Verdict.GoodColor;
        ProgressLabel.Color = isComplete ? complete : unfinished;
        // A completed story keeps a white name even if the country counts as locked.
        Name.Color = isComplete || !IsLock ? Color.White : closed;
    }

    private void ShowNews(bool isNew)
    {
        var state = Tips.GetCountryRedPointState(CountryId);
        // Only a country that is open, has no finished chapter and was never announced starts to
        // wait. Once stored, Waiting shows the dot on later fills too, even after a chapter is
        // finished, until MarkSeen runs.
        if (state == Unknown && isNew && !IsLock)
            Tips.SetCountryRedPointState(CountryId, state = Waiting);
        RedPoint.Active = state == Waiting;
    }
}

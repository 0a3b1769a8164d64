using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Tables;

namespace Hufu.Pages.Stories;

/// <summary>A chapter of a hero's story.</summary>
public sealed class BioCountryItemUI : Component
{
    private const int Unknown = -1;
    private const int Seen = 0;
    private const int Waiting = 1;

    public Image BG;
    public Label Name;
    public Label StepCondition;
    public Node Lock;

    /// <summary>Drawn lines that lead from this chapter to the next one.</summary>
    public Sprite[] Lines;

    public Node SelectedObj;
    public Node DoneObj;
    public Node RedPoint;

    private int heroClass;

    public int StepID { get; private set; }

    public bool IsLocked => Lock.Active;

    private static UITipsBio Tips => UIUpdateTips.Instance.uiTipsBio;

    public void init(BiographyHeroChapterData data, bool isDone, bool isLock, bool isLast)
    {
        heroClass = data.HeroID;
        StepID = data.ChapterID;
        BG.Texture = ResourceManager.getPaintBackground(data.Paint);
        Name.Text = Util._T(data.Name);
        StepCondition.Text = stepConditionInfo(data);
        DoneObj.Active = isDone;
        foreach (var line in Lines)
        {
            line.Node.Active = !isLast;
            line.SpriteName = isDone ? "HeroList_SliderEnd" : "HeroList_SliderBottom";
        }

        Lock.Active = isLock;
        BG.Gray = isLock;
        ShowNews();
    }

    /// <summary>Marks the chapter as seen, which removes its red dot.</summary>
    public void MarkSeen()
    {
        Tips.SetBioHeroChapterRedPointState(heroClass, StepID, Seen);
        RedPoint.Active = false;
    }

    private void ShowNews()
    {
        var state = Tips.GetBioHeroChapterRedPointState(heroClass, StepID);
        if (DoneObj.Active)
            state = Seen;
        else if (IsLocked)
            state = Unknown;
        else if (state == Unknown)
            state = Waiting;
        Tips.SetBioHeroChapterRedPointState(heroClass, StepID, state);
        RedPoint.Active = state == Waiting;
    }

    /// <summary>
    /// Returns a text that says how far the hero must be awakened and promoted for the chapter. Empty if the chapter has no such condition.
    /// </summary>
    private static string stepConditionInfo(BiographyHeroChapterData data)
    {
        if (data.UnlockConditionStar < 1)
            return "";
        var awakening = (data.UnlockConditionStar - HeroHeroClassTable.Instance.findById(data.HeroID)?.Star) switch
        {
            1 => " " + Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_1"),
            2 => " " + Util._T("LOC_UI_COMMON_AWAKEN_LEVEL_2"),
            _ => "",
        };
        return Util.Fill(
            "LOC_UI_BIOCOUNTRYITEMUI_OPEN", HeroTexts.Promoted(Util.sGetHeroNameByClass(data.HeroID) + awakening, data.UnlockConditionPromoteLevel));
    }
}

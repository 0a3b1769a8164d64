/*
 * Fills the page from the objectives whose Force matches the player's, pairing objectives and
 * buttons by position. SelectObjective draws the details of one objective and keeps its index in
 * current, which outlives closing the page, while ShowReached and ShowAge redraw the parts that
 * react to events. _prepare_ builds the list that the other methods index into, so it has to run
 * before an objective can be selected.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Maps;

/// <summary>Shows the main objectives of the player's country, one at a time. Reopens with the objective that was shown last.</summary>
public sealed class WorldObjectivesUI : MenuPanel
{
    private const float NameScale = 2;

    /// <summary>Parent of everything that describes the selected objective.</summary>
    public Node ObjectiveTab;

    public ObjectiveButton[] ObjectiveBtns;
    public Image Painting;
    public Sprite ObjectiveNameSprite;
    public Label ObjectiveNameLabel;
    public Label ObjectiveDescLabel;
    public Label ObjectiveTargetLabel;
    public Label StateLabel;
    public Node Reached;
    public Node ObjectiveHero;
    public Label ObjectiveHeroLabel;
    public Image ObjectiveHeroPaint;

    /// <summary>Name of the age that the country has reached.</summary>
    public Label AgeLabel;
    public Button AwardButton;
    public Widget TutorialHelper;

    private List<ObjectiveData> objectives = [];
    /// <summary>
    /// Index into both objectives and ObjectiveBtns. It is -1 until the first selection, which
    /// makes ShowReached stop after the button marks.
    /// </summary>
    private int current = -1;

    private static UITipsWorldObjectives Tips => UIUpdateTips.Instance.uiTipsWorldObjectives;

    protected override void _init_() => UIButtonName.LetChoose(ObjectiveBtns, SelectObjective);

    protected override void _prepare_()
    {
        objectives = [.. ObjectiveData.ObjectiveDatas.Where(static objective => objective.Force == Player.ForceId)];
        // With 3 objectives and 5 buttons, places 3 and 4 are hidden. SelectObjective relies on
        // this, as it indexes objectives without a range check.
        foreach (var (place, button) in ObjectiveBtns.Index())
            button.Node.Active = place < objectives.Count;
        foreach (var (objective, button) in objectives.Zip(ObjectiveBtns))
        {
            button.Title.SpriteName = objective.BtnSprite;
            button.InitName(Util._T(objective.NameText));
        }

        ObjectiveTab.Active = objectives.Count > 0;
        // Selects only while nothing has been selected yet. Later openings keep current, and with
        // it the details already drawn.
        if (current < 0 && objectives.Count > 0)
            SelectObjective(0);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.ON_UPDATE_WORLD_OBJ_SEL_TIPS, ShowAge);
        ShowAge();
        // The text for a country before its first age counts its cities, so a city change has to
        // refresh the age as well as the reached marks.
        on.Hear([WorldData.Instance.OnCityChanged, WorldData.Instance.OnAllCityForceChanged], () =>
        {
            ShowAge();
            ShowReached();
        });
        on.Show(ShowReached);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(Const.TutorialGuide.DATA_WORLD_EVENTS_UI_WIDGET, TutorialHelper);
        this.TellGuide(Const.TutorialGuide.EVENT_WORLD_OBJECTIVES_SHOW_END);
    }

    /// <summary>
    /// Shows which age the player's country has reached. Ages are the stages of the country's development. If the player can still collect awards for
    /// ages, shows the first of these ages instead.
    /// </summary>
    private void ShowAge()
    {
        var awards = Tips.UITipsWorldObjectivesResult;
        // Bit n of awards stands for age n, so the number of trailing zeros is the lowest age
        // still to collect: 12 (binary 1100) gives 2. Zero has no set bit to find, hence the test
        // before it.
        var age = awards > 0 ? BitOperations.TrailingZeroCount(awards) : Tips.Stage;
        AgeLabel.Text = age > 0
            ? Util.Fill("LOC_WORLD_OBJECTIVES_AGE", TheWorldTrendHelper.NameOf(Player.ForceId, age))
            : Util.Fill(
                "LOC_WORLD_OBJECTIVES_AGE_TO_COME",
                TheWorldTrendHelper.NameOf(Player.ForceId, 1),
                TheWorldTrendHelper.CitiesFor(Player.ForceId, 1),
                WorldFacts.CitiesOf(Player.ForceId).Count());
        AwardButton.Node.Active = awards > 0;
        // The handler captures the age computed in this call, so it is set anew each time to
        // request the award that the label names.
        AwardButton.Click.Set(() => MenuManager.Instance.Ask(
            MessageId.CSGetTheWorldTrendAward, new CSGetTheWorldTrendAward { Trend = (uint)age }, () => Tips.WorldObjectiveTips()));
    }

    private void ShowReached()
    {
        foreach (var (objective, button) in objectives.Zip(ObjectiveBtns))
            button.Reached.Active = objective.IsReached;
        if (objectives.ElementAtOrDefault(current) is not { } chosen)
            return;
        Reached.Active = chosen.IsReached;
        StateLabel.Node.Active = !chosen.IsReached;
        StateLabel.Text = chosen.State;
    }

    private void SelectObjective(int idx)
    {
        // Choosing the current objective again neither redraws the details nor replays the
        // animation.
        if (idx == current)
            return;
        // current has to change before ShowReached runs below, because that method reads it to
        // find the objective.
        var objective = objectives[current = idx];
        UIButtonName.MarkChosen(ObjectiveBtns, idx);
        Painting.Texture = ResourceManager.getTexture("s_UI_BackgroundTexture/" + objective.Painting);
        ObjectiveNameSprite.SpriteName = objective.NameSprite;
        ObjectiveNameSprite.Size = ObjectiveNameSprite.NaturalSize * NameScale;
        ObjectiveNameLabel.Text = Util._T(objective.NameText);
        ObjectiveDescLabel.Text = Util._T(objective.DescText);
        ObjectiveTargetLabel.Text = Util._T(objective.TargetText);
        ShowReached();
        var hero = HeroHeroClassTable.Instance.findById(objective.HeroClass);
        // Without a table row for the hero class, the whole hero block is hidden and its old
        // contents stay untouched.
        ObjectiveHero.Active = hero != null;
        if (hero != null)
        {
            ObjectiveHeroLabel.Text = Util._T(hero.Name1);
            Util.SetCharacterPaint(ObjectiveHeroPaint, hero.PaintID);
        }

        UIAnimationController.Get(ObjectiveTab).play("objective_in", null);
    }
}

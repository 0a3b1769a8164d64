/*
 * Shows one attribute at a time and trains it with that attribute's item. Refresh copies the level
 * and experience of the chosen attribute into fields, and OnUpdate advances only these fields and
 * the item's local count during a long press. The hero object stays untouched, so Refresh can
 * restore the real values if the server refuses. OnPress sends the whole count as one request when
 * the press ends, while a click sends a request for one item immediately.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Heroes;

/// <summary>Trains the hero's five attributes by a click or a long press. Each attribute needs its own item.</summary>
public sealed class HeroInfoUIPropertyPage : SubPanel
{
    public Node ColliderObject;

    /// <summary>The tabs in the order of <see cref="HeroTrait.All"/>.</summary>
    public UIButtonName[] Btns;

    public Label Level;
    public Label Exp;
    public ProgressBar ProgressBar;
    public HeroInfoUILevelUpItem PropItem;

    private readonly HeldPress press = new();
    private LocalHeroData hero;
    private int index;
    /// <summary>
    /// Together with the experience below, this is the displayed state, which runs ahead of the
    /// hero's data during a long press.
    /// </summary>
    private int level;
    private int exp;

    private HeroTrait Trait => HeroTrait.All[index];

    public void Show(LocalHeroData shown)
    {
        hero = shown;
        index = 0;
        press.Release();
        Node.Active = true;
    }

    protected override void OnWake()
    {
        Events.Of(ColliderObject).Click.Set(() => Node.Active = false);
        Events.Of(PropItem).Click.Set(UseOne);
        Events.Of(PropItem).Press.Set(OnPress);
        UIButtonName.LetChoose(Btns, tab =>
        {
            index = tab;
            Refresh();
        });
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnItemsChanged, Refresh);
        on.Hear(Player.OnHeroInfoUpdateHeroSuccess, (LocalHeroData copy) =>
        {
            // Stored even during a long press, when Refresh returns early, so that the next full
            // refresh uses the newest data.
            hero = copy;
            Refresh();
        });
    }

    protected override void Refresh()
    {
        // During a long press, the player uses one item after another. The server is only told when the press ends. Until then, the hero's data is
        // out of date, so don't show it.
        if (press.Uses > 0)
            return;
        UIButtonName.MarkChosen(Btns, index);
        level = Trait.Level(hero);
        exp = Trait.Exp(hero);
        PropItem.Init(ItemPropTable.Instance.findById(Trait.Item) ?? new ItemPropData());
        ShowProgress();
    }

    protected override void OnUpdate()
    {
        if (!press.IsDue(Time.RealDelta))
            return;
        var item = PropItem.CurrentBookExp;
        // A null need means that the attribute is at its highest level. Either that or an empty
        // stack ends the repetition and the effect.
        press.IsHeld = item.Number > 0 && Trait.Need(level) != null;
        PropItem.SetBurning(press.IsHeld);
        if (!press.IsHeld)
            return;

        press.CountUse();
        Events.Of(PropItem).IsHold = true;
        item.Number--;
        var before = level;
        // One item can raise several levels. With 80 experience, an item worth 150 and needs of
        // 100 and then 120, 230 becomes 130 and then 10, two levels higher. At the highest level
        // the loop stops and the remainder stays.
        for (exp += item.BasePropData.ExtraValue; Trait.Need(level) is { } need && exp >= need; level++)
            exp -= need;
        if (level > before)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_INFO_UPDATE_PROPERTY, new Const.HeroInfoPropertyUpExp(index, level - before));
        PropItem.ShowNumber();
        ShowProgress();
    }

    private void ShowProgress()
    {
        var need = Trait.Need(level);
        Level.Text = Wording.Level(level);
        Exp.Text = need == null ? Util._T("LOC_UI_FONT_SANS_COMMON_GET_LEVEL_LIMIT") : $"{exp}/{need}";
        // The division is null if there is no next level, and the bar is then shown full.
        ProgressBar.Value = (float)exp / need ?? 1;
    }

    private void UseOne()
    {
        if (PropItem.CurrentBookExp.Number < 1)
        {
            PropItem.ShowWhereToGet();
        }
        else if (Trait.Need(level) == null)
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_HERO_TRAINED_OUT"));
        }
        else
        {
            PropItem.Burst();
            // Unlike a long press, a click doesn't advance the shown values. They change when the
            // player's items or the hero's data are updated.
            PropItem.Spend(hero, 1, Refresh);
        }
    }

    private void OnPress(bool isDown)
    {
        PropItem.SetBurning(false);
        // Take the count before the held state is set again, so that each press starts from zero.
        if (press.Release() is > 0 and var uses)
            PropItem.Spend(hero, uses, Refresh);
        press.IsHeld = isDown;
    }
}

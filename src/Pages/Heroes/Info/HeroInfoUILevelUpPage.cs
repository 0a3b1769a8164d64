/*
 * Runs a sheet of experience books that slides in and out. Show asks for the world's stage,
 * derives the level limit from it and starts the slide, and only a finished slide lets OnUpdate
 * use books. A press just marks an item as held; OnUpdate then applies one book at each due step
 * to the local hero and counts it, and Release turns that count into a single request. A click
 * skips the counter and asks for one book at once. If the server refuses either request, the sheet
 * closes.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Heroes;

/// <summary>
/// Lets the player use experience books on a hero. A click uses one book, and a long press uses several. During a long press, the page already shows
/// the expected experience. The server is only told at the end of the press.
/// </summary>
public sealed class HeroInfoUILevelUpPage : SubPanel
{
    private const float HideY = 400;
    private const float VerticalSpeed = 1600;

    public Node BackgroundCollider;
    public Widget Sheet;
    public HeroInfoUILevelUpItem[] LevelUpItems;

    private readonly HeldPress press = new();
    private HeroInfoUILevelUpItem? pressed;
    private LocalHeroData hero;
    private HeroLevelLimit limit;
    private Node? cardEffect;
    /// <summary>
    /// True from the end of SlideIn until SlideOut starts, so a held item isn't used while the
    /// sheet moves.
    /// </summary>
    private bool isShown;

    public void Show(LocalHeroData shown) => TheWorldTrendHelper.GetCurrentStage(stage =>
    {
        // Set before the early return, so calling Show on an open page still updates the limit.
        // The checks run inside the callback because the page may have changed by the time the
        // stage is known.
        limit = HeroLevelLimit.At(stage);
        if (IsDestroyed || Node.Active || Node.Parent is not { ActiveInTree: true })
            return;
        hero = shown;
        Node.Active = true;
        StartTask(SlideIn());
    });

    public void UpdateCurrentHeroData(LocalHeroData copy) => hero = copy;

    public void Hide()
    {
        // Send the counted uses first, because SlideOut ends in HideImmediately, which discards
        // the count.
        Release();
        if (isShown)
            StartTask(SlideOut());
    }

    /// <summary>Closes the panel. Returns false if the panel isn't open.</summary>
    public bool GoBack()
    {
        if (!IsRunning)
            return false;
        Hide();
        return true;
    }

    public void HideImmediately()
    {
        press.Release();
        isShown = Node.Active = false;
        PlaceAt(HideY);
    }

    public void DestroyLevelUpSfxObj() => cardEffect.Alive()?.DestroyNow();

    protected override void OnWake()
    {
        Events.Of(BackgroundCollider).Click.Set(Hide);
        foreach (var item in LevelUpItems)
        {
            Events.Of(item).Click.Set(() => UseOne(item));
            Events.Of(item).Press.Set(isDown => OnPress(item, isDown));
        }
    }

    protected override void Follow(Following on) => on.Hear(Player.OnItemsChanged, Refresh);

    protected override void Refresh()
    {
        // Init would replace each item's count with a fresh copy of the player's stack, which
        // doesn't yet reflect the uses of the current press.
        if (press.Uses > 0)
            return;
        var books = ItemPropTable.Instance.findByType(ItemType.ITEM_BOOK_EXP).OrderBy(static book => book.Star).ToList();
        foreach (var (i, item) in LevelUpItems.Index())
        {
            item.Node.Active = i < books.Count;
            if (i < books.Count)
                item.Init(books[i]);
        }
    }

    protected override void OnUpdate()
    {
        if (!isShown || pressed is not { } item || !press.IsHeld)
            return;
        var book = item.CurrentBookExp;
        if (book.Number < 1 || !limit.Allows(hero, book))
        {
            press.IsHeld = false;
            item.SetBurning(false);
            // Explains only the case where the next book would carry the hero past the limit. With
            // limit 30, a level 29 hero is stopped here by a book that leads to level 31. An empty
            // stack ends the press without a message.
            if (book.Number > 0 && hero.HeroLevel < limit.Level)
                limit.Explain(hero);
            return;
        }

        if (!press.IsDue(Time.RealDelta))
            return;
        press.CountUse();
        Events.Of(item).IsHold = true;
        item.SetBurning(true);
        Preview(item);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_HERO_INFO_UPDATE_LOCAL_HERO, new Const.HeroInfoLevelUpExp(isRefresh: false, hero.HeroExp));
    }

    private void UseOne(HeroInfoUILevelUpItem item)
    {
        // Checked before the stock, so a hero at the limit gets the explanation even if no books
        // are left.
        if (hero.HeroLevel >= limit.Level)
        {
            limit.Explain(hero);
            return;
        }

        if (item == LevelUpItems[0])
            this.TellGuide(EVENT_HERO_INFO_CLICK_LEVEL_UP_ITEM_BUTTON);
        if (item.CurrentBookExp.Number < 1)
        {
            item.ShowWhereToGet();
        }
        else if (!limit.Allows(hero, item.CurrentBookExp))
        {
            limit.Explain(hero);
        }
        else
        {
            Preview(item);
            item.Burst();
            item.Spend(hero, 1, Hide);
            this.TellGuide(EVENT_HERO_INFO_USE_LEVEL_UP_ITEM);
        }
    }

    private void OnPress(HeroInfoUILevelUpItem item, bool isDown)
    {
        if (!isDown)
        {
            Release();
        }
        else if (TutorialSystem.Instance.IsCompleteNewGuide() && hero.HeroLevel >= limit.Level)
        {
            limit.Explain(hero);
        }
        else if (TutorialSystem.Instance.IsCompleteNewGuide())
        {
            // Nothing is used yet. OnUpdate does that once a step is due, so a short press counts
            // no uses. Until the new player's guide is complete, only clicks work.
            pressed = item;
            press.IsHeld = true;
        }
    }

    private void Release()
    {
        pressed?.SetBurning(false);
        // Five uses in one press become one request for five books. The item can't be null here,
        // because OnUpdate counts uses only while one is set.
        if (press.Release() is > 0 and var uses)
            pressed!.Spend(hero, uses, Hide);
    }

    private void Preview(HeroInfoUILevelUpItem item)
    {
        if (hero.LevelUpHero(item.CurrentBookExp, out _))
            ShowLevelUpCardSfx();
        item.ShowNumber();
    }

    private void ShowLevelUpCardSfx()
    {
        // The event's listener fills in the transform and panel of this object, so it must have
        // answered before the effect is created below.
        var painting = new Const.MainUIGoalGetCityData(null, null, HeroInfoUI.PaintingQuery);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_CITY_UI_DATA, painting);
        WorldUISfxHelper.CreateUISfx(WorldUISfxHelper.UI_SFX_HERO_LEVEL_UP_CARD, painting.trans, painting.panel, ref cardEffect)?.DestroySelf = true;
        Audio.Play(HeroSounds.LevelUp);
    }

    private IEnumerator<Wait> SlideIn()
    {
        // Covers 400 units at 1600 per second, about a quarter of a second. The last step can
        // overshoot, so the exact end position is set after the loop.
        for (var y = HideY; y > 0; y -= VerticalSpeed * Time.RealDelta)
        {
            PlaceAt(y);
            yield return Wait.Frame;
        }

        PlaceAt(0);
        isShown = true;
        this.ShowGuide(DATA_HERO_INFO_LEVEl_UP_ITEM, LevelUpItems[0]);
        this.TellGuide(EVENT_HERO_INFO_SHOW_LEVEL_UP_PANEL);
    }

    private IEnumerator<Wait> SlideOut()
    {
        isShown = false;
        for (var y = 0f; y < HideY; y += VerticalSpeed * Time.RealDelta)
        {
            PlaceAt(y);
            yield return Wait.Frame;
        }

        HideImmediately();
    }

    private void PlaceAt(float y)
    {
        Sheet.Node.LocalPosition = Vector3.UnitY * y;
        // Fades with distance: 0 at the hidden position, 0.75 at y = 100 and 1 when fully open.
        Sheet.Alpha = 1 - y / HideY;
    }
}

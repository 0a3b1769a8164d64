using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Recruiting;

/// <summary>
/// Shows a pool, which is a group of heroes from which the player can recruit at random. Also shows the price, and the time until the next free hero
/// draw.
/// </summary>
public sealed class DrawHall : Component
{
    private const int BestStars = 5;

    public ForceFeastHeroChange Guests;
    public Label Title;
    public Label SureLabel;
    public Label FreeLabel;
    public Node FreePoint;
    public Node Closing;
    public CountdownLabel ClosingTime;
    public Button PoolButton;
    public Button OneButton;
    public Button TenButton;
    public DrawPrice OnePrice;
    public DrawPrice TenPrice;

    public FeastPoolData Pool { get; private set; }

    public bool IsFree => DrawPrice.IsFree(Pool, 1);

    private static UITipsFeast Times => UIUpdateTips.Instance.uiTipsFeast;

    private bool IsLimited => Times.mLimitActivityId.Contains(Pool.ID);

    private bool HasEnded => IsLimited && Times.GetOpenTime(Pool.ID) == 0;

    /// <summary>Shows a pool and one of its heroes.</summary>
    /// <param name="seen">Ids of the heroes that are already shown for other pools. If possible, this pool shows a different hero.</param>
    public void Show(FeastPoolData pool, ICollection<int> seen)
    {
        if (Pool != pool)
        {
            Guests.Show(pool.ID);
            Guests.PassOver(seen);
            Guests.SetHeroIcon();
        }

        Pool = pool;
        var key = $"LOC_FEAST_POOL_{pool.ID}";
        Title.Text = Util._T(Util._T(key) == key ? "LOC_FEAST_POOL_OTHER" : key);
        SureLabel.Node.Active = int.TryParse(pool.MustFive.FirstOrDefault(), CultureInfo.InvariantCulture, out var certain);
        var best = Util.GetPercentageByValue(FeastPoolUI.ChanceOf(pool, BestStars));
        SureLabel.Text = Util.Fill("LOC_FEAST_SURE", Math.Max(1, certain - Times.GetFeastRaffTimedsById(pool.ID)), best);
        Closing.Active = IsLimited;
        ClosingTime.Start(Times.GetOpenTime(pool.ID));
        ShowPrices();
    }

    public void ShowPrices()
    {
        OnePrice.Show(Pool, 1);
        TenPrice.Show(Pool, DrawPrice.Series);
        OneButton.Disabled = TenButton.Disabled = HasEnded;
        FreePoint.Active = IsFree && !HasEnded;
        if (HasEnded)
            FreeLabel.Text = Util._T("LOC_FEAST_ENDED");
        else if (IsFree)
            FreeLabel.Text = Util._T("LOC_FEAST_FREE_NOW");
        else if (Pool.HasFreeTimes)
            FreeLabel.Text = Util.Fill("LOC_FEAST_FREE_IN", Util.ConvertSecondToCdTime(Times.GetLeftTime(Pool.ID), showHour: true, showSecond: true));
        else
            FreeLabel.Text = "";
        if (HasEnded)
            Guests.SetHeroGray();
    }

    /// <summary>Preloads the portrait of the hero who will be shown next for this pool.</summary>
    /// <param name="seen">Ids of the heroes that are already shown for other pools. If possible, this pool shows a different hero next.</param>
    public void ExpectNextGuest(ICollection<int> seen)
    {
        Guests.PassOver(seen);
        Guests.ExpectNext();
    }

    /// <summary>Shows the next hero of the pool. Does nothing if the pool has closed.</summary>
    /// <param name="seen">Ids of the heroes that the other pools currently show. These heroes are skipped, unless this pool has no others.</param>
    public void ShowNextGuest(ICollection<int> seen)
    {
        if (HasEnded)
            return;
        Guests.PassOver(seen);
        Guests.SetHeroIcon();
        Guests.Node.GetOrAdd<ClipPlayer>().Play("feast_guest_in");
    }
}

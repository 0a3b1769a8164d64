using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.RedPoints;

/// <summary>Red dots for new biographies, new chapters and mini war awards.</summary>
public sealed class UITipsBio
{
    private const int Unknown = -1;
    private const int Waiting = 1;

    /// <summary>Whether an award of the mini wars can be taken, according to the server's last reply.</summary>
    public bool IsShowTipsMiniWar { get; private set; }

    private static LocalBiographyData Stories => Player.BiographyData;

    public int GetHeroInfoRedPointState(int heroClass) => State($"Hero+{heroClass}");

    public void SetHeroInfoRedPointState(int heroClass, int state) => Note($"Hero+{heroClass}", state);

    public int GetBioHeroChapterRedPointState(int heroClass, int chapter) => State($"Hero+{heroClass}-{chapter}");

    public void SetBioHeroChapterRedPointState(int heroClass, int chapter, int state) => Note($"Hero+{heroClass}-{chapter}", state);

    public int GetHeroInfoSubRedPointState(string name) => State(name);

    public void SetHeroInfoSubRedPointState(string name, int state) => Note(name, state);

    public int GetCountryRedPointState(int id) => State($"Country{id}");

    public void SetCountryRedPointState(int id, int state) => Note($"Country{id}", state);

    /// <summary>
    /// Returns whether the hero's biography has a new chapter that the player hasn't looked at yet. Also saves which chapters of this hero are new.
    /// To save the new chapters of several heroes, call this for every hero, even if an earlier call has already returned true.
    /// </summary>
    public bool GetHeroRedPointByClass(int heroClass)
    {
        var told = Player.getBioHero(heroClass)?.BioHeroData.ChapterData;
        var isAnyNew = false;
        foreach (var row in BiographyHeroChapterTable.Instance)
        {
            if (row.HeroID != heroClass || !row.InUse)
                continue;
            var state = GetBioHeroChapterRedPointState(heroClass, row.ChapterID);
            var isUnlocked = told?.ContainsKey(row.ChapterID) == true;
            if (isUnlocked && state == Unknown)
                SetBioHeroChapterRedPointState(heroClass, row.ChapterID, state = Waiting);
            isAnyNew |= state == Waiting;
        }

        return isAnyNew;
    }

    public bool GetHeroIsShowRedPoint()
    {
        if (Player.FuncOpenData.GetFuncState(FunctionType.BIOGRAPHY) != FuncOpenState.OPENED)
            return false;
        var isAnyNew = false;
        foreach (var hero in Player.BioHeros)
        {
            if (hero.BioHeroStatus != LocalBiographyHeroData.Status.Unlock || !GetHeroRedPointByClass(hero.HeroClass))
                continue;
            SetHeroInfoRedPointState(hero.HeroClass, Waiting);
            isAnyNew = true;
        }

        return isAnyNew || GetCountryShowRedPoint();
    }

    public bool GetCountryShowRedPoint() => BiographyCountryCountryTable.Instance.some(IsCountryWaiting);

    /// <summary>
    /// Asks the server whether awards of the mini wars can be taken, stores the answer in <see cref="IsShowTipsMiniWar"/>, and then calls back. If
    /// the request fails, the stored value doesn't change.
    /// </summary>
    public void GetMiniWarTips(Action? cb) => AskForSmallWars(answer =>
    {
        if (answer != null)
            IsShowTipsMiniWar = RaidPeripheryChapterTable.Instance.some(row => Enumerable.Range(0, row.TargetAward.Length).Any(i => CanTake(row, i, answer)));
        cb?.Invoke();
    });

    /// <summary>
    /// Asks the server whether the player still has to win a level of the mini wars. The callback gets true if the level isn't won yet, or if the
    /// request fails. The method's name suggests the opposite.
    /// </summary>
    /// <param name="level">Number of the level in its chapter. The first level is 1.</param>
    public void IsMiniWorldWarChapterFinish(int chapter, int level, Action<bool>? cb)
    {
        MenuHelper.ShowWaiting();
        AskForSmallWars(answer =>
        {
            MenuHelper.HideWaiting();
            var point = RaidPeripheryChapterTable.Instance.findById(chapter)?.PointIDs.ElementAtOrDefault(level - 1) ?? 0;
            cb?.Invoke(answer == null || point == 0 || !answer.Points.Any(won => won.Cid == chapter && won.Pid == point && won.Finishnum != 0));
        });
    }

    /// <summary>
    /// Asks the server whether the player can take an award of a mini war chapter. Each chapter has several awards for different numbers of stars.
    /// The callback gets the answer, or false if the request fails.
    /// </summary>
    /// <param name="stage">Number of the award in the chapter. The first award is 1.</param>
    public void IsMiniWorldWarStarAwardFinish(int chapter, int stage, Action<bool>? cb) => AskForSmallWars(answer =>
        cb?.Invoke(answer != null
            && RaidPeripheryChapterTable.Instance.findById(chapter) is { } row
            && stage >= 1 && stage <= row.TargetAward.Length
            && CanTake(row, stage - 1, answer)));

    /// <summary>Requests the state of the mini wars and passes it to the callback. If the request fails, passes null.</summary>
    private static void AskForSmallWars(Action<LittleWarInfoAck?> take) => NetHelper.send(NetRpc.Create(MessageId.CSLittleWarInfoReq, null, (NetMessage answer) =>
        take(answer.Error == ErrorCode.NoError ? answer.GetData<LittleWarInfoAck>() ?? new LittleWarInfoAck() : null)));

    /// <summary>Returns whether the player has enough stars for an award and hasn't taken it.</summary>
    private static bool CanTake(RaidPeripheryChapterData row, int target, LittleWarInfoAck wars)
    {
        var stars = wars.Points.Where(point => point.Cid == row.ID).Sum(static point => (long)point.Starnum);
        var taken = Player.PlayerAttributeData.GetUserAttrValue(row.TargetAwardAttr);
        return int.TryParse(row.TargetAward[target].Split(';')[0], CultureInfo.InvariantCulture, out var needed)
            && stars >= needed
            && (taken >> target & 1) == 0;
    }

    /// <summary>
    /// Returns whether a country's biography is new: it is unlocked, the player hasn't looked at it yet, and none of its chapters is finished.
    /// </summary>
    private bool IsCountryWaiting(BiographyCountryCountryData row) =>
        row.UnlockLevel <= Player.PlayerLevel
        && IsComplete(row.UnlockConditionID)
        && Stories.CountryData.GetValueOrDefault(row.ID)?.ChapterData.Values.Any(static chapter => chapter.IsComplete) != true
        && GetCountryRedPointState(row.ID) is Waiting or Unknown;

    /// <summary>
    /// Returns whether the player has completed all chapters of a country's story. Also returns true for 0, which stands for no country.
    /// </summary>
    public static bool IsComplete(int country) => country == 0
        || BiographyCountryChapterTable.Instance.findByCountryId(country).All(row =>
            Stories.CountryData.GetValueOrDefault(country)?.ChapterData.GetValueOrDefault(row.ChapterID) is { IsComplete: true });

    private static int State(string name) => Preferences.GetInt(Key(name), Unknown);

    private static void Note(string name, int state) => Preferences.Set(Key(name), state);

    private static string Key(string name) => $"{Player.PlayerId}{name}";
}

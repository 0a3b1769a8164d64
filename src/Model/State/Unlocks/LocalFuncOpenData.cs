using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>
/// The features that the player has unlocked. The main screen announces new features one after another. While a feature waits for its announcement,
/// its button stays locked or hidden.
/// </summary>
public sealed class LocalFuncOpenData(PlayerData player)
{
    private const int LockedUntilOpen = 2;

    private readonly Queue<FunctionType> waiting = [];
    private List<FunctionType> opened = [];

    /// <summary>Raised when the player has unlocked a feature. Handlers receive the feature.</summary>
    public Notice<FunctionType> OnFuncOpened { get; } = new();

    /// <summary>
    /// Finds out which features are already unlocked. From then on, checks for newly unlocked features whenever the player's level or rank changes.
    /// Call this when the player enters the game.
    /// </summary>
    public void Init()
    {
        opened = GetOpenedFunc();
        player.OnPlayerLevelChanged.Add((_, _) => CheckFuncState());
        player.OnRankChanged.Add((_, _) => CheckFuncState());
    }

    /// <summary>
    /// Called after a reconnect. Copies the data from before the reconnect, and adds the features that the player has unlocked in the meantime.
    /// </summary>
    internal void GoOn(LocalFuncOpenData before)
    {
        opened = before.opened;
        foreach (var function in before.waiting)
            waiting.Enqueue(function);
        CheckFuncState();
    }

    /// <summary>Returns the feature that the main screen must announce next, or INVALID if there is none.</summary>
    public FunctionType PeekWaitOpenFunc() => waiting.TryPeek(out var function) ? function : FunctionType.INVALID;

    public void DequeueWaitOpenList() => waiting.TryDequeue(out _);

    public FuncOpenState GetFuncState(FunctionType type) =>
        opened.Contains(type) && !waiting.Contains(type) ? FuncOpenState.OPENED : GetDefaultState(type);

    /// <summary>Returns how the main screen shows the button of a feature that isn't unlocked.</summary>
    public static FuncOpenState GetDefaultState(FunctionType type) =>
        FunctionOpenFunctionTable.Instance.find(row => row.Type == type) is { DefaultState: LockedUntilOpen }
            ? FuncOpenState.LOCKED
            : FuncOpenState.HIDE;

    public List<FunctionType> GetOpenedFunc() =>
        [.. FunctionOpenFunctionTable.Instance.filter(row => MeetConsition(row.ConditionType, row.ConditionNum)).Select(static row => row.Type)];

    public bool MeetConsition(OpenConditionType type, int value) => type switch
    {
        OpenConditionType.RANK => player.RankId >= value,
        OpenConditionType.LEVEL => player.PlayerLevel >= value,
        OpenConditionType.CHAPTER => player.GoalPlayerData.ChapterGoals is { Count: > 0 } chapters && chapters.GetAt(0).Key >= value,
        _ => false,
    };

    private void CheckFuncState()
    {
        foreach (var function in GetOpenedFunc())
        {
            if (opened.Contains(function))
                continue;
            opened.Add(function);
            if (IsCelebrated(function))
                waiting.Enqueue(function);
            OnFuncOpened.Raise(function);
        }
    }

    /// <summary>Returns whether the main screen announces this feature when it is unlocked. The Korean edition doesn't announce banquets.</summary>
    private static bool IsCelebrated(FunctionType function) =>
        function != FunctionType.BANQUET || BuildConfig.Instance.Lang != LocalizationManager.Language.KOREAN;
}

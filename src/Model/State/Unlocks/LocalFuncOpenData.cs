using Hufu.Game.Core;
using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>The features that open in the course of the game, and those whose opening the main screen has yet to celebrate.</summary>
public sealed class LocalFuncOpenData(PlayerData player)
{
    private const int LockedUntilOpen = 2;

    private readonly Queue<FunctionType> waiting = [];
    private List<FunctionType> opened = [];

    /// <summary>Tells a feature that has opened since the game entry.</summary>
    public Notice<FunctionType> OnFuncOpened { get; } = new();

    /// <summary>Notes what is open already, and watches level and rank from now on.</summary>
    public void Init()
    {
        opened = GetOpenedFunc();
        player.OnPlayerLevelChanged.Add((_, _) => CheckFuncState());
        player.OnRankChanged.Add((_, _) => CheckFuncState());
    }

    /// <summary>Knows what an earlier record knew, and what has opened since then.</summary>
    internal void GoOn(LocalFuncOpenData before)
    {
        opened = before.opened;
        foreach (var function in before.waiting)
            waiting.Enqueue(function);
        CheckFuncState();
    }

    /// <summary>The feature whose opening is to be celebrated next.</summary>
    public FunctionType PeekWaitOpenFunc() => waiting.TryPeek(out var function) ? function : FunctionType.INVALID;

    public void DequeueWaitOpenList() => waiting.TryDequeue(out _);

    public FuncOpenState GetFuncState(FunctionType type) =>
        opened.Contains(type) && !waiting.Contains(type) ? FuncOpenState.OPENED : GetDefaultState(type);

    /// <summary>How the way into the feature looks before it opens.</summary>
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

    /// <summary>The Korean edition opens the banquets without a word.</summary>
    private static bool IsCelebrated(FunctionType function) =>
        function != FunctionType.BANQUET || BuildConfig.Instance.Lang != LocalizationManager.Language.KOREAN;
}

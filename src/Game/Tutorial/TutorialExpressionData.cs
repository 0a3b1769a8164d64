using Hufu.Tables;

namespace Hufu.Game.Tutorial;

/// <summary>
/// Each lesson of the tutorial has a condition that must be met before it can start. These are the functions that such a condition can use.
/// </summary>
public sealed class TutorialExpressionData(int lastId) : ExpressionBase
{
    public bool Always() => true;

    public bool IsDone(int id) => lastId >= id;
}

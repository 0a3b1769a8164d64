namespace Hufu.Game.World;

/// <summary>A pool of reusable figures. They are hidden while they aren't in use.</summary>
internal sealed class AgentPool
{
    private readonly Stack<WorldAgent> free = [];

    public int Count => free.Count;

    public void Fill(int number, Func<WorldAgent> make)
    {
        while (free.Count < number)
            Return(make());
    }

    public WorldAgent Take()
    {
        var agent = free.Pop();
        agent.Node.Active = true;
        return agent;
    }

    public void Return(WorldAgent agent)
    {
        agent.Node.Active = false;
        agent.UserData = null;
        free.Push(agent);
    }
}

using System.Numerics;
using Hufu.Engine;

// Measures how long it takes to move two armies of 400 soldiers by one step while they meet. Ends with exit code 1 if a step takes too long or
// allocates memory.
const int Agents = 800;
const int Steps = 600;
const double Limit = 1;

var crowd = new Crowd();
for (var i = 0; i < Agents; i++)
{
    var side = i % 2 == 0 ? -1 : 1;
    var rank = i / 2;
    crowd.Add(new CrowdAgent(new Vector3(side * (60 + rank / 20 * 12), 0, rank % 20 * 12))
    {
        Radius = 4, MaxSpeed = 30, NeighborDistance = 20, Wish = new Vector3(-side * 30, 0, 0),
    });
}

crowd.AddWalls([new(-500, -50), new(500, -50), new(500, 300), new(-500, 300)]);
var times = new double[Steps];
var bytes = 0L;
for (var i = 0; i < Steps; i++)
{
    bytes = GC.GetAllocatedBytesForCurrentThread();
    var start = Processor.Milliseconds;
    crowd.Step(1 / 30f);
    times[i] = Processor.Milliseconds - start;
    bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
}

// Skip the first steps, because their code is still being compiled.
var steady = times[(Steps / 4)..].Order().ToArray();
var median = steady[steady.Length / 2];
Console.WriteLine($"{Agents} agents: {median:F2} ms a step, {steady[^(steady.Length / 20)]:F2} ms in the slowest twentieth, {bytes} bytes");
return Bench.End(Bench.IsInTime(median, Limit) && bytes == 0);

using System.Diagnostics;
using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Net;
using NetMsg;

// Measures how fast the client sends and receives messages. An echo server returns each message to the client. Also measures how long it takes to
// write and read the largest message, without a connection. The exit code is 1 if the client is too slow.
const int Frames = 200_000;
const int Needed = 50_000;

var award = new GiveAward { Award = new Award { Items = { Enumerable.Range(1, 8).Select(i => new AwardItem { Id = (uint)i * 1000, Num = (uint)i }) } } };
var client = NetManager.Instance;
var isOpen = false;
client.setConnection(1, "127.0.0.1", new EchoServer().Port);
client.connect(1, result => isOpen = result);
while (!isOpen)
    Frame.Step(0.001);

var handled = 0;
client.setMessageNotify(MessageId.GiveAward, _ => handled++);
var bytes = award.ToByteArray();
var network = double.MaxValue;
var decoding = double.MaxValue;
for (var round = 0; round < 5; round++)
{
    network = Math.Min(network, Seconds(SendAndHandle));
    decoding = Math.Min(decoding, Seconds(Decode));
}

client.disconnectAll();
var speed = Frames / network;
Console.WriteLine($"{Frames} frames of {bytes.Length + 20} bytes there and back: {speed:N0} a second, {network / decoding:F1} times the plain decoding of their bodies");
var largest = LargestMessage.Measure();
return Bench.End(Bench.IsInTime(1000 / speed, 1000.0 / Needed) && Bench.IsWithin(largest, 1.1));

void SendAndHandle()
{
    handled = 0;
    for (var sent = 0; handled < Frames;)
    {
        for (var i = 0; i < 1000 && sent < Frames; i++, sent++)
            NetHelper.send(MessageId.GiveAward, award);
        Frame.Step(0.001);
    }
}

void Decode()
{
    for (var i = 0; i < Frames; i++)
        GiveAward.Parser.ParseFrom(bytes);
}

static double Seconds(Action action)
{
    var start = Stopwatch.GetTimestamp();
    action();
    return Stopwatch.GetElapsedTime(start).TotalSeconds;
}

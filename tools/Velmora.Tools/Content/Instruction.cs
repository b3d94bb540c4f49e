using System.Reflection;
using System.Reflection.Emit;

namespace Velmora.Tools.Content;

/// <summary>One instruction of a compiled method.</summary>
/// <param name="Operand">
/// A number, a token or the distance to a jump's target; for a switch the number of its targets.
/// </param>
readonly record struct Instruction(int Offset, OpCode Code, int Operand, int[] Targets)
{
    /// <summary>Bytes of each distance to a switch's target.</summary>
    const int DistanceSize = 4;

    /// <summary>The first byte of every code that has two.</summary>
    const int LongCode = 0xfe;

    static readonly Dictionary<int, OpCode> codes = typeof(OpCodes)
        .GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(code => (int)(ushort)code.Value);

    public static IEnumerable<Instruction> Of(MethodBase method)
    {
        var bytes = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < bytes.Length; )
        {
            var offset = at;
            var code = codes[bytes[at] == LongCode ? LongCode << 8 | bytes[at + 1] : bytes[at]];
            at += code.Size;
            var (length, operand) = code.OperandType switch
            {
                OperandType.InlineNone => (0, 0),
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI => (1, (sbyte)bytes[at]),
                OperandType.ShortInlineVar => (1, bytes[at]),
                OperandType.InlineVar => (2, BitConverter.ToUInt16(bytes, at)),
                OperandType.InlineI8 or OperandType.InlineR => (8, 0),
                _ => (4, BitConverter.ToInt32(bytes, at)),
            };
            at += length;
            int[] targets = code.OperandType switch
            {
                OperandType.InlineBrTarget or OperandType.ShortInlineBrTarget => [at + operand],
                OperandType.InlineSwitch => TargetsOfSwitch(bytes, at, operand),
                _ => [],
            };
            if (code.OperandType == OperandType.InlineSwitch)
                at += DistanceSize * operand;
            yield return new Instruction(offset, code, operand, targets);
        }
    }

    /// <summary>Reads a switch's targets. Their distances are measured from the end of the whole list.</summary>
    static int[] TargetsOfSwitch(byte[] bytes, int start, int count) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(i => start + DistanceSize * count + BitConverter.ToInt32(bytes, start + DistanceSize * i)),
        ];
}

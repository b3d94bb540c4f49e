using System.Reflection;
using System.Reflection.Emit;

namespace Velmora.Tools.Content;

/// <summary>One instruction of a compiled method.</summary>
/// <param name="Operand">
/// A number, a token or the distance to a jump's target; for a switch the number of its targets.
/// </param>
readonly record struct Instruction(int Offset, OpCode Code, int Operand, int[] Targets)
{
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
            var code = codes[bytes[at] == 0xfe ? 0xfe00 | bytes[at + 1] : bytes[at]];
            at += code.Size;
            var length = code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(bytes, at),
                _ => 4,
            };
            var operand = length switch
            {
                0 or 8 => 0,
                1 when code.OperandType == OperandType.ShortInlineVar => bytes[at],
                1 => (sbyte)bytes[at],
                2 => BitConverter.ToUInt16(bytes, at),
                _ => BitConverter.ToInt32(bytes, at),
            };
            var (start, next) = (at + 4, at + length);
            at = next;
            int[] targets = code.OperandType switch
            {
                OperandType.InlineBrTarget or OperandType.ShortInlineBrTarget => [next + operand],
                OperandType.InlineSwitch =>
                [
                    .. Enumerable.Range(0, operand).Select(i => next + BitConverter.ToInt32(bytes, start + 4 * i)),
                ],
                _ => [],
            };
            yield return new Instruction(offset, code, operand, targets);
        }
    }
}

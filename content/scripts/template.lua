-- Texts with expressions in them: "deals ${300 + 30 * level}% damage".
-- A name means a value of the one text or, when it has none of that name, of 'global'.

local template = { global = { math = math } }

local function write(value)
    if type(value) == 'number' then
        return string.format('%.6g', value)
    end
    return tostring(value)
end

-- Turns a text into a function from its values to the finished text; nil when an expression can't be read.
function template.compile(text)
    local values
    local names = setmetatable({}, {
        __index = function(_, name)
            local own = values[name]
            if own == nil then
                return template.global[name]
            end
            return own
        end,
    })

    local parts = {}
    local place = 1
    for first, expression, next in text:gmatch('()%${(.-)}()') do
        local read = load('return ' .. expression, '=' .. expression, 't', names)
        if not read then
            return nil
        end
        parts[#parts + 1] = text:sub(place, first - 1)
        parts[#parts + 1] = read
        place = next
    end
    parts[#parts + 1] = text:sub(place)

    return function(own)
        values = own
        local written = {}
        for i, part in ipairs(parts) do
            written[i] = type(part) == 'function' and write(part()) or part
        end
        return table.concat(written)
    end
end

return template
